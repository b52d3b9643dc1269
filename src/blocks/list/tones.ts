/** The colours of states. The first five are the theme's own and do for most; the others tell many states apart. */
export const TONES = {
  teal: 'var(--van-primary-color)',
  green: 'var(--van-success-color)',
  amber: 'var(--van-warning-color)',
  red: 'var(--van-danger-color)',
  grey: 'var(--van-text-color-3)',
  yellow: '#f5ca00',
  sand: '#f5deb3',
  orange: '#ef5e06',
  rose: '#ff8888',
  lilac: '#cdb5cd',
  blue: '#2b6fd6',
  sky: '#87cefa',
  mint: '#76eec6',
  lime: '#c1ffc1',
}
