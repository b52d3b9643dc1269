import type { FunctionalComponent } from 'vue'
import { Enlargeable } from '#blocks/photos'
import { serverFile } from '#requests'
import './record.css'

/** A signature that the server keeps. */
export const Signed: FunctionalComponent<{ path?: string | null }> = ({ path }) =>
  path ? (
    <span class="record-signature">
      <Enlargeable label="查看签名">
        <img src={serverFile(path)} alt="签名" />
      </Enlargeable>
    </span>
  ) : null
