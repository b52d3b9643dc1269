import { Button, Icon } from 'vant'
import { defineComponent } from 'vue'
import { PhotoStrip } from '#blocks/photos'
import { type LoadedRecord, RecordPart } from '#blocks/record'
import { alert, useView } from '#platform'
import { type app, farmsToChoose, getState, isSameId } from '#requests'
import { isOfficial } from '#subjects/entry'
import { handOver, isEditable, isUploaded, licencePhotos } from './licence'
import './licences.css'

/** Whether the user keeps a counterpart, or officially deals with it. Everybody else only came by. */
const mayEdit = ({ cp_guid }: app.Counterpart): boolean =>
  isOfficial(getState()) || [getState(), ...farmsToChoose()].some(own => isSameId(own.cp_guid, cp_guid))

/** The licences that a counterpart needs, and which of them it has uploaded. */
export const Licences = defineComponent(
  (props: { of: app.Counterpart; from: LoadedRecord<app.Counterpart>; task_guid?: string }) => {
    const view = useView()
    const opening = { data_id: props.of.cp_guid, task_guid: props.task_guid }

    async function edit(shown: app.Licence): Promise<void> {
      const isShown = (one: app.Licence): boolean =>
        one.license_id === shown.license_id && one.license_name === shown.license_name
      // One that isn't uploaded yet, as far as the page knows, is entered on any network.
      const licence = isUploaded(shown) ? (await props.from.newest())?.licenses?.find(isShown) : shown
      if (!licence) return
      handOver(licence)
      if (isEditable(licence))
        void view.open('pages/cp_license_form', { extras: { ...opening, cp_name: props.of.cp_name ?? '', licence } })
      else void alert('当前证件已审核，无法修改，请联系管理员撤销后重试!')
    }

    function show(licence: app.Licence): void {
      handOver(licence)
      void view.open('pages/cp_license_detai', { extras: opening })
    }

    function entry(licence: app.Licence) {
      const uploaded = isUploaded(licence)
      const editable = mayEdit(props.of)
      return (
        <li aria-label={licence.license_name}>
          {uploaded ? (
            <PhotoStrip stored={licencePhotos(licence).slice(0, 1)} />
          ) : (
            <Icon class="licence-no-picture" name="photo-o" aria-hidden="true" />
          )}
          <button
            type="button"
            class="licence-text"
            disabled={!uploaded && !editable}
            onClick={() => (uploaded ? show : edit)(licence)}
          >
            {licence.license_name}{' '}
            <span class={uploaded ? 'licence-uploaded' : 'record-warning'}>{uploaded ? '(已上传)' : '(未上传)'}</span>
            <small>{licence.license_sn}</small>
          </button>
          {editable && (
            <Button size="small" onClick={() => edit(licence)}>
              编辑
            </Button>
          )}
        </li>
      )
    }

    return () => (
      <RecordPart title="许可情况">
        {props.of.licenses?.length ? (
          <ul class="licences">{props.of.licenses.map(entry)}</ul>
        ) : (
          <p class="record-none">暂无证件</p>
        )}
      </RecordPart>
    )
  },
  { props: ['of', 'from', 'task_guid'] },
)
