import { languagePack } from '../../../lib/languages';

export const mailPack = languagePack({
  subject: {
    general: {
      zh: '%appName% v.%version% (Build %build%)：應用操作問題',
      cn: '%appName% v.%version% (Build %build%)：应用操作问题',
      english: '%appName% v.%version% (Build %build%): Operation Problem',
    },
    noNotification: {
      zh: '%appName% v.%version% (Build %build%)：未能收到推送訊息',
      cn: '%appName% v.%version% (Build %build%)：未能收到推送讯息',
      english: '%appName% v.%version% (Build %build%): Cannot Receive Notification',
    },
  },
  opening: {
    general: {
      zh: '請在此描述你遇到的問題：',
      cn: '请在此描述你遇到的问题：',
      english: 'Please describe the problem here:',
    },
    noNotification: {
      zh: '我的裝置未能收到推送訊息，請協助處理。',
      cn: '我的装置未能收到推送讯息，请协助处理。',
      english: 'My device does not receive notifications. Please help.',
    },
  },
  labels: {
    region: { zh: '地區：', cn: '地区：', english: 'Region: ' },
    school: { zh: '學校：', cn: '学校：', english: 'School: ' },
    accountType: { zh: '帳戶類別：', cn: '帐户类别：', english: 'Account Type: ' },
    grade: { zh: '級別：', cn: '级别：', english: 'Grade: ' },
    class: { zh: '班別：', cn: '班别：', english: 'Class: ' },
    accountId: { zh: '帳戶編號：', cn: '帐户编号：', english: 'Account ID: ' },
    userId: { zh: '用戶編號：', cn: '用户编号：', english: 'User ID: ' },
    userName: { zh: '用戶名稱：', cn: '用户名称：', english: 'User Name: ' },
    pushToken: { zh: '訊息編號：', cn: '讯息编号：', english: 'Message Token: ' },
    notifications: { zh: '接收訊息設定：', cn: '接收讯息设定：', english: 'Notifications: ' },
    system: { zh: '系統版本：', cn: '系统版本：', english: 'System: ' },
    brand: { zh: '裝置品牌：', cn: '装置品牌：', english: 'Device Brand: ' },
    model: { zh: '裝置型號：', cn: '装置型号：', english: 'Device Model: ' },
    deviceType: { zh: '裝置類型：', cn: '装置类型：', english: 'Device Type: ' },
  },
});

export const overlayPack = languagePack({
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
  introduction: {
    zh: '不少Android裝置為了省電，會停止在背景運行的應用程式，令%appName%收不到推送訊息。請按你的裝置品牌檢查以下設定；選單名稱或因型號而略有不同。',
    cn: '不少Android装置为了省电，会停止在后台运行的应用，使%appName%收不到推送讯息。请按你的装置品牌检查以下设定；菜单名称可能因型号而略有不同。',
    english:
      'To save battery, many Android devices stop apps in the background, so that %appName% receives no notifications. Please check the settings for your brand; their names differ a little between models.',
  },
  /** The first line of each is its heading. */
  brands: {
    all: {
      zh: '所有裝置\n設定 › 應用程式 › %appName% › 通知：允許通知。\n在同一頁的「電池」中，選擇「無限制」或「不要最佳化」。',
      cn: '所有装置\n设置 › 应用 › %appName% › 通知：允许通知。\n在同一页的“电池”中，选择“无限制”或“不优化”。',
      english:
        'All devices\nSettings › Apps › %appName% › Notifications: allow them.\nUnder Battery on the same page, choose "Unrestricted" or "Don\'t optimise".',
    },
    samsung: {
      zh: 'Samsung\n設定 › 電池 › 背景用量限制：把%appName%加入「永不休眠的應用程式」。',
      cn: '三星\n设置 › 电池 › 后台使用限制：把%appName%加入“从不休眠的应用程序”。',
      english: 'Samsung\nSettings › Battery › Background usage limits: add %appName% to "Never sleeping apps".',
    },
    huawei: {
      zh: 'Huawei、Honor\n設定 › 電池 › 應用程式啟動管理：把%appName%改為手動管理，並允許自動啟動及背景活動。',
      cn: '华为、荣耀\n设置 › 电池 › 应用启动管理：把%appName%改为手动管理，并允许自启动及后台活动。',
      english:
        'Huawei, Honor\nSettings › Battery › App launch: manage %appName% manually, and allow auto-launch and running in the background.',
    },
    xiaomi: {
      zh: '小米、Redmi\n設定 › 應用程式 › 管理應用程式 › %appName%：開啟「自動啟動」，並把省電策略設為「無限制」。',
      cn: '小米、Redmi\n设置 › 应用设置 › 应用管理 › %appName%：开启“自启动”，并把省电策略设为“无限制”。',
      english:
        'Xiaomi, Redmi\nSettings › Apps › Manage apps › %appName%: turn on "Autostart", and set the battery saver to "No restrictions".',
    },
    oppo: {
      zh: 'OPPO、OnePlus、realme\n設定 › 應用程式 › %appName% › 電池用量：允許自動啟動及背景活動。',
      cn: 'OPPO、一加、realme\n设置 › 应用 › %appName% › 耗电管理：允许自启动及后台活动。',
      english:
        'OPPO, OnePlus, realme\nSettings › Apps › %appName% › Battery usage: allow auto-launch and background activity.',
    },
    vivo: {
      zh: 'vivo\n設定 › 電池 › 背景耗電管理：允許%appName%在背景運行，並在權限設定中開啟「自動啟動」。',
      cn: 'vivo\n设置 › 电池 › 后台耗电管理：允许%appName%在后台运行，并在权限设置中开启“自启动”。',
      english:
        'vivo\nSettings › Battery › Background power consumption: allow it for %appName%, and turn on "Autostart" among its permissions.',
    },
  },
});
