import { addUnit } from '@/common/units'

type Length = number | string
/** The edge of a square tile, or both sides. */
export type TileSize = Length | { width: Length; height: Length }

export function tileStyle(size: TileSize = '152rpx') {
  const { width, height } = typeof size === 'object' ? size : { width: size, height: size }
  return { width: addUnit(width), height: addUnit(height) }
}
