import { defineConfig, presetIcons, presetWind3, transformerDirectives } from 'unocss'
import { fromRpx } from './src/common/units'
import { tokens } from './src/design'

export default defineConfig({
  presets: [
    presetWind3({ preflight: 'on-demand' }),
    presetIcons({
      scale: 1.1,
      extraProperties: { display: 'inline-block', 'flex-shrink': '0', 'vertical-align': '-0.17em' },
    }),
  ],
  transformers: [transformerDirectives()],
  theme: {
    colors: tokens.colors,
    fontSize: tokens.fontSize,
    borderRadius: tokens.radius,
    boxShadow: tokens.shadow,
  },
  shortcuts: {
    card: 'bg-surface rounded-card p-24rpx',
    'row-between': 'flex items-center justify-between',
    center: 'flex items-center justify-center',
    btn: 'center min-h-$touch px-32rpx rounded-full text-body font-600 select-none active:opacity-70 disabled:opacity-40',
    'btn-primary': 'btn bg-brand text-on-brand',
    'btn-plain': 'btn bg-surface text-ink border border-solid border-outline',
    'btn-danger': 'btn bg-surface text-danger border border-solid border-danger',
    'btn-small':
      'center min-h-$touch min-w-152rpx px-24rpx rounded-full text-label font-600 select-none active:opacity-70 disabled:opacity-40',
    /** The buttons inside a card or a row: its main action, and every other one. */
    'btn-small-primary': 'btn-small bg-brand text-on-brand',
    'btn-small-plain': 'btn-small bg-surface text-ink border border-solid border-outline',
    /** Holds the phone icon beside a number. */
    'btn-call': 'center shrink-0 size-$touch text-40rpx text-success active:opacity-70 disabled:opacity-30',
    /** The shape of `WmTag`, for a tag with colours of its own. */
    tag: 'inline-block shrink-0 px-12rpx py-2rpx rounded-8rpx text-caption font-500 whitespace-nowrap',
    field: 'w-full h-96rpx min-h-$touch px-28rpx rounded-control bg-surface text-body',
    link: 'min-h-$touch min-w-$touch px-16rpx text-brand-ink text-body',
    /** A choice among several, on a white ground; mark the chosen ones with `aria-pressed` or `aria-checked`. */
    chip: 'min-h-$touch px-16rpx rounded-control border border-solid border-transparent bg-page text-label aria-pressed:chip-chosen aria-checked:chip-chosen',
    'chip-chosen': 'border-brand bg-brand-soft text-brand-ink',
    /** Lets the thumb hit a small control. */
    'thumb-room': 'relative isolate before:absolute before:-z-1 before:-inset-13px before:content-empty',
  },
  postprocess: (util) => {
    for (const entry of util.entries) if (typeof entry[1] === 'string') entry[1] = fromRpx(entry[1])
  },
})
