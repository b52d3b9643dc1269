import { uploader } from '#platform'

const STEPS = ['开始连接', '连接中', '开始上传', '上传中']

/** For a button that says how far its upload is; nothing while none runs. */
export const uploadStep = (): string | undefined => STEPS[uploader.newest?.state ?? -1]
