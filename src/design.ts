/** The look of the whole app. Classes say `text-brand-ink`, styles `theme('colors.brand-ink')`. */
export const tokens = {
  colors: {
    brand: '#ff9c46',
    'brand-light': '#ffcc4a',
    'brand-soft': '#fff4ea',
    /** Brand as text on white: dark enough to read at arm's length. */
    'brand-ink': '#b8520a',
    'on-brand': '#3a1c00',
    ink: '#222222',
    'ink-2': '#555555',
    'ink-3': '#6b6b6b',
    /** Light enough to tell an empty field from a filled one at a glance. */
    placeholder: '#949494',
    line: '#e8e8e8',
    /** Around a secondary button. */
    outline: '#d5d5d5',
    page: '#f5f5f5',
    surface: '#ffffff',
    danger: '#cc2b21',
    'danger-soft': '#fdecea',
    success: '#1a7f45',
    'success-soft': '#e8f6ee',
    info: '#1c69c6',
    'info-soft': '#e9f2fd',
  },
  /** The small ones stay readable on the narrowest phones. */
  fontSize: {
    caption: ['max(22rpx, 11px)', 'max(32rpx, 16px)'],
    label: ['max(26rpx, 12px)', 'max(36rpx, 17px)'],
    body: ['max(28rpx, 13px)', 'max(40rpx, 19px)'],
    title: ['32rpx', '44rpx'],
    heading: ['40rpx', '56rpx'],
    figure: ['52rpx', '64rpx'],
  } as Record<string, [string, string]>,
  radius: { card: '16rpx', control: '12rpx', sheet: '32rpx' },
  shadow: { card: '0 1px 3px rgba(0,0,0,.06)', float: '0 4px 20px rgba(0,0,0,.16)' },
}
