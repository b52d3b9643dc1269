import type { FunctionalComponent } from 'vue'
import { serverFile } from '#requests'
import './record.css'

/** A signature that the server keeps. */
export const Signed: FunctionalComponent<{ path?: string | null }> = ({ path }) =>
  path ? <img class="record-signature" src={serverFile(path)} alt="签名" /> : null
Signed.props = ['path']
