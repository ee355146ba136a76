/*
 * Supplies repeatable names, past times and generated rows for the referral samples.
 */
import { secondText } from '@/common/dates'
import type { World } from '../../domain'

const NAMES = '沈佳怡 顾长河 叶青 方晓东 陆小曼 程远航 白露 宋子轩 夏雨桐 丁一鸣 唐文博 秦岚 田禾'.split(' ')

export const nameOf = (number: number) => NAMES[number % NAMES.length]!

/**
 * The world's clock takes minutes, negative for the past.
 */
export const hoursAgo = (world: World, hours: number) => secondText(world.time(-hours * 60))

export const times = <Row>(length: number, row: (index: number) => Row) =>
  Array.from({ length }, (_, index) => row(index))
