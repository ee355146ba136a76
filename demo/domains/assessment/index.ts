import type { Domain } from '../../domain'
import { applying } from './applying'
import { exams } from './exams'
import { guarantees } from './guarantees'
import { interviews } from './interviews'
import { reviewing } from './reviewing'
import { training } from './training'

export const operations: Domain = {
  ...exams,
  ...interviews,
  ...guarantees,
  ...reviewing,
  ...applying,
  ...training,
}
