import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '圖書預約', cn: '图书预约', english: 'Book Reservation' },
  hitKeyword: { zh: '關鍵字', cn: '关键字', english: 'Keyword' },
  hitCategory: { zh: '類別', cn: '类别', english: 'Category' },
  hitMedium: { zh: '媒體', cn: '媒体', english: 'Media' },
  hitStatus: { zh: '狀態', cn: '状态', english: 'Status' },
  hitNoMore: { zh: '沒有更多', cn: '没有更多', english: 'No more' },
  hitSuccessReserved: { zh: '預約成功', cn: '预约成功', english: 'Reserve succeeded' },
  hitFailReserved: { zh: '預約失敗', cn: '预约失败', english: 'Reserve failed' },
  hitSuccessCancelReserved: { zh: '取消預約成功', cn: '取消预约成功', english: 'Cancel reserve succeeded' },
  hitFailCancelReserved: { zh: '取消預約失敗', cn: '取消预约失败', english: 'Cancel reserve failed' },
  hitQuotaCount: { zh: '剩餘配額：', cn: '剩余配额：', english: 'Quota︰' },
  hitNoMoreQuotaCount: { zh: '沒有剩餘配額', cn: '没有剩余配额', english: 'No More Quota' },
  category: { zh: '類別', cn: '类别', english: 'Category' },
  medium: { zh: '媒體', cn: '媒体', english: 'Medium' },
  status_onShelf: { zh: '在 架 上', cn: '在 架 上', english: 'On Shelf' },
  status_onLoan: { zh: '已 借 出', cn: '已 借 出', english: 'On Loan' },
  status_reserved: {
    zh: '已 被 其 他 學 生 預 約',
    cn: '已 被 其 他 学 生 预 约',
    english: 'Reserved by other student(s)',
  },
  status_reserved_byU: { zh: '你 已 預 約', cn: '你 已 预 约', english: 'You already reserved' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  bookStatus: {
    AVAILABLE: { zh: '預約', cn: '预约', english: 'Reserve' },
    RESERVED: { zh: '', cn: '', english: '' },
    LEND_RESERVED: { zh: '', cn: '', english: '' },
    RESERVED_BY_USER: { zh: '取消預約', cn: '取消预约', english: 'Cancel Reservation' },
  },
});

export const filterPack = languagePack({
  title: { zh: '圖書預約選項', cn: '图书预约选项', english: 'Book Reservation Options' },
  hitKeyword: { zh: '關 鍵 字', cn: '关 键 字', english: 'Keyword' },
  hitCategory: { zh: '類 別', cn: '类 别', english: 'Category' },
  hitMedium: { zh: '媒 體', cn: '媒 体', english: 'Media' },
  hitStatus: { zh: '狀 態', cn: '状 态', english: 'Status' },
  hitChoose: { zh: '請 選 擇', cn: '请 选 择', english: 'Please choose' },
  hitFinish: { zh: '完 成', cn: '完 成', english: 'Finish' },
  hitCancel: { zh: '取 消', cn: '取 消', english: 'Cancel' },
  status_onShelf: { zh: '在 架 上', cn: '在 架 上', english: 'On Shelf' },
  status_onLoan: { zh: '已 借 出', cn: '已 借 出', english: 'On Loan' },
  status_reserved: { zh: '已 預 約', cn: '已 预 约', english: 'Reserved' },
});
