/** A picture that the server keeps with a record. */
export interface StoredPhoto {
  file_id?: string | number
  /** Behind the address of the business server. */
  file_path: string
  /** What the picture shows; each kind of record has its own figures. */
  file_tbtype: string | number
  file_remark?: string | null
}

/** One that belongs to a block of pictures. */
export interface BlockPhoto {
  file_guid: string
  /** The `flag_id` of its block; a few documents have fixed numbers of their own. */
  file_id: string | number
  /** Behind the address of the business server. */
  file_path: string
  file_remark?: string | null
}
