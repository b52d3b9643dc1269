import { Button } from 'vant'
import { shallowRef, watch } from 'vue'
import { type MapMarker, MapView, placeOf } from '#blocks/map'
import { PageBar } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { alert, defineScreen, type Place, position } from '#platform'
import { app, useNewestAsk } from '#requests'

/** Where the tasks are that nobody has begun. */
export default defineScreen(view => {
  const ask = useNewestAsk()
  const own = shallowRef<Place>()
  const markers = shallowRef<MapMarker[]>([])

  async function load(wait?: string): Promise<void> {
    markers.value = []
    const tasks = await ask(app.GetTaskList_0228_Map, [], {
      wait,
      offline: () => alert('网络无连接！'),
      failed: () => alert('加载失败！'),
    })
    if (!tasks) return
    markers.value = tasks.flatMap(task => {
      const place = placeOf(task)
      return place ? [{ place, text: task.cp_name ?? '' }] : []
    })
  }

  const phone = usePosition()
  watch(
    () => placeOf(phone),
    (place, before) => {
      if (!place || before) return
      own.value = place
      void load()
    },
    { immediate: true },
  )
  void position.fix().then(found => {
    if (!found && view.alive) void alert('Failed!', { title: '' })
  })

  return () => [
    <PageBar title="任务地图" />,
    <MapView markers={markers.value} own={own.value} frame={own.value && [own.value]} zoom={8} />,
    <footer class="page-footer">
      <Button icon="replay" onClick={() => load('加载中…')}>
        重新加载任务
      </Button>
    </footer>,
  ]
})
