/**
 * Holds two question papers as compact rows and expands them into records with ids when the module
 * loads. The number in a row is the zero-based place of the right option. Ids follow from the
 * position of a row and of its options, so inserting or reordering either changes the ids that
 * answers refer to.
 */
type Row = [question: string, options: string[], correct: number, analysis: string]

const written: Row[] = [
  ['商家入驻时必须提供哪项证照？', ['营业执照', '房产证', '驾驶证'], 0, '营业执照是入驻的必备材料。'],
  ['骑手上岗前需要办理什么证件？', ['护照', '健康证', '居住证'], 1, '配送餐品必须持有效健康证。'],
  [
    '申请人的资料与证件不一致时应当？',
    ['直接通过', '代为修改', '不通过并写明原因'],
    2,
    '写明原因，申请人才能改正后重新提交。',
  ],
  ['审核员可以审核自己提交的审核单吗？', ['不可以', '可以', '紧急时可以'], 0, '本人的审核单必须回避。'],
  [
    '暂时无法处理的审核单应当？',
    ['放着不管', '转移给其他审核员', '直接不通过'],
    1,
    '及时转移，避免申请人久等。',
  ],
  ['申请审核员至少需要几位主担保人？', ['不需要', '3位', '1位'], 2, '至少1个主担保和3个副担保。'],
  [
    '审核时看到的身份证信息可以？',
    ['仅用于本次审核', '发到群里核实', '保存备用'],
    0,
    '个人信息不得外传或留存。',
  ],
  [
    '处理顾客投诉时首先应当？',
    ['扣除商家积分', '核实订单和双方说明', '驳回投诉'],
    1,
    '先核实事实，再作出处理。',
  ],
  ['营业执照已过期的入驻申请应当？', ['先通过再补办', '转移审核单', '不通过'], 2, '证照必须在有效期内。'],
  [
    '申请人私下送礼请求通过时应当？',
    ['拒绝并报告平台', '收下但照常审核', '转给同事'],
    0,
    '审核员不得收受任何好处。',
  ],
]

const interview: Row[] = [
  [
    '学员连续两次未通过笔试，你会？',
    ['一起分析错题', '把答案发给他', '解除关系'],
    0,
    '帮助学员理解规则才能真正通过。',
  ],
  ['申请人是你的亲属，你会？', ['照常审核', '主动回避', '从严审核'], 1, '存在利益关系时应当回避。'],
  [
    '证件照片模糊无法辨认，你会？',
    ['凭经验判断', '直接通过', '请申请人重新提交'],
    2,
    '看不清的材料不能作为依据。',
  ],
]

/** The id of an option is that of its question followed by its place. */
const paper = (rows: Row[], firstId: number) =>
  rows.map(([content, options, correct, analysis], index) => {
    // The second written question gets id 102 and options 1020 to 1022; its right place is 1, so
    // correct is 1021. The factor of ten leaves room for ten options.
    const id = firstId + index
    const answer = options.map((option, place) => ({ aid: id * 10 + place, content: option }))
    return { id, content, answer, correct: id * 10 + correct, analysis }
  })

/**
 * The first ids lie 100 apart, so question ids stay distinct while the written paper has at most
 * 100 rows.
 */
export const writtenPaper = paper(written, 101)
export const interviewPaper = paper(interview, 201)
