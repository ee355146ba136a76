import { uCenterApi } from '@/common/api/ucenter'
import { perform } from '@/common/use/perform'

/** The code with which the backend proposes a change of the promoter's level. */
export const LEVEL_CHANGE_NEEDED = 222

/** Without a level, accepts the change that the backend has proposed. */
export const changeLevel = (level?: number) =>
  perform(() => uCenterApi.changeUidLevel(level), { toast: '转换成功' })
