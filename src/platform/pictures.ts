import { files } from './files'

export const pictures = {
  /** Takes one picture with the camera, or none when the user turns back. */
  take: (): Promise<File[]> => choose(input => input.setAttribute('capture', 'environment')),

  /** Lets the user choose several pictures. */
  pick: (): Promise<File[]> => choose(input => input.setAttribute('multiple', '')),

  /** Makes a picture as small as records carry it, and keeps it under the path, ready to be sent. */
  async keep(source: Blob, path: string): Promise<{ path: string; size: number }> {
    const encoded = await encode(source)
    await files.write(path, encoded)
    return { path, size: encoded.size }
  },
}

/** What the user can do about a picture that the browser couldn't read, where that lies in its format. */
export const otherFormat = ({ type, name }: File): string | undefined =>
  /hei[cf]/i.test(`${type} ${name}`)
    ? '此手机的浏览器无法读取HEIC格式的照片！请改选该照片的截屏，或在相机设置中改用JPG格式后重新拍摄。'
    : undefined

/** Rejects with the reason when the picture can't be read. */
function encode(source: Blob): Promise<Blob> {
  const encoder = new Worker(new URL('./encoder.ts', import.meta.url), { type: 'module' })
  return new Promise<Blob>((resolve, reject) => {
    encoder.onmessage = ({ data }: MessageEvent<Blob | string>) =>
      typeof data === 'string' ? reject(new Error(data)) : resolve(data)
    encoder.onerror = () => reject(new Error('no encoder'))
    encoder.postMessage(source)
  }).finally(() => encoder.terminate())
}

/** What ends each choice that is under way, the oldest first. */
const choices = new Set<() => void>()

function choose(prepare: (input: HTMLInputElement) => void): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = 'image/*'
  input.hidden = true
  input.dataset.testid = 'picture'
  prepare(input)
  document.body.append(input)
  return new Promise(resolve => {
    const end = (): void => {
      input.remove()
      choices.delete(end)
      resolve([...(input.files ?? [])])
    }
    // Before version 113 Chrome doesn't tell when the user turns back. An older choice is over once a newer one is, and
    // not sooner: after a second tap the picture still comes to the first.
    const finish = (): void => {
      for (const older of choices) {
        older()
        if (older === end) break
      }
    }
    choices.add(end)
    input.onchange = finish
    input.oncancel = finish
    input.click()
  })
}
