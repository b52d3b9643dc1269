const TEXT = '#17211f'
const LINE = '#c9d2cf'

const axis = {
  axisLine: { lineStyle: { color: LINE } },
  axisTick: { show: false },
  axisLabel: { color: TEXT, fontSize: 14 },
  splitLine: { lineStyle: { color: LINE } },
}

/** Dark text and full colours, which hold in the sun. */
export const THEME = {
  animationDuration: 300,
  color: ['#0b7a6e', '#e08600', '#2b62b8', '#c8372d', '#7c4dab', '#6f9a12', '#00a0c6', '#8a5a3c', '#d4579a', '#55615e'],
  textStyle: { fontSize: 14, color: TEXT },
  categoryAxis: { ...axis, splitLine: { show: false } },
  valueAxis: axis,
  legend: { textStyle: { fontSize: 14, color: TEXT } },
  toolbox: { padding: 2, iconStyle: { borderColor: '#0b7a6e', borderWidth: 2 } },
  tooltip: { confine: true, textStyle: { fontSize: 14, color: TEXT } },
}
