type Model = [model: string, kind: string, remark: string]

/** The positioning units that the platform works with, by their makers. Whoever runs it puts its own here. */
export const SUPPORTED_UNITS: Record<string, Model[]> = {
  青林电子: [
    ['青林 Q100', '有线基础型', '接车载电源，9–36V，断电报警'],
    ['青林 Q200', 'OBD 型', '插入诊断接口，免接线'],
  ],
  安宁智联: [
    ['安联 A3', '有线基础型', '9–90V，内置备用电池'],
    ['安联 A8', '充电型', '强磁吸附，防拆报警'],
  ],
  临江导航: [['临航 L6', '充电型', '免安装，可待机30天']],
  东河通信: [['东河 D20', '有线基础型', '12–24V，防水外壳']],
}
