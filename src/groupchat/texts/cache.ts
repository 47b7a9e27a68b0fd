import { languagePack } from '../../lib/languages';

export const cacheTexts = languagePack({
  title: { zh: '媒體緩存', cn: '媒体缓存', english: 'Media Cache' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  doYouConfirm: {
    zh: '是否確定清空這通訊群組的已下載媒體緩存檔案？(刪除緩存只會令開啟媒體時間加長，不會影響群組功能運作。)',
    cn: '是否确定清空这通讯群组的已下载媒体缓存档案？(删除缓存只会令开启媒体时间加长，不会影响群组功能运作。)',
    english:
      'Do you confirm to clear the downloaded media cache files for this group?(Deleting the cache will only make it take longer to open the media, it will not affect the operation of the group function.)',
  },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  emptyText: { zh: '沒有任何媒體檔案緩存', cn: '没有任何媒体档案缓存', english: 'No Media File Cache' },
});
