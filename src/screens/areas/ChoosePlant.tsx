import { Cell, CellGroup } from 'vant'
import { storage } from '#platform'
import { PLANT, setPlant, tzapp } from '#requests'
import { plantChooser } from './plantChooser'
import { workplaceChanged } from './workplace'

/** The slaughterhouse that a supervisor of several looks at. */
export default plantChooser({
  load: tzapp.GetCpTuzaichangChoose,
  choose(view, plant) {
    setPlant(plant)
    workplaceChanged()
    view.close()
  },
  above: choose =>
    storage.get(PLANT.guid) && (
      <CellGroup>
        <Cell title="全部屠宰场" isLink onClick={() => choose({ cp_guid: '', cp_name: '' })} />
      </CellGroup>
    ),
})
