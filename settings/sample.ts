import type { RegionCode, SchoolRow, Settings } from './types';

/** Stands for the address of the school on the same machine; the app puts the real one in its place when it starts. */
export const schoolAddress = '{school}';

const perRegion = <T>(value: (region: RegionCode) => T): Record<RegionCode, T> => ({
  hk: value('hk'),
  hkcn: value('hkcn'),
  mo: value('mo'),
  cn: value('cn'),
  my: value('my'),
  tw: value('tw'),
});

const school = (
  schoolCode: string,
  zh: string,
  cn: string,
  english: string,
  orders: Partial<SchoolRow> = {},
): SchoolRow => ({
  zh_name: zh,
  cn_name: cn,
  english_name: english,
  schoolCode,
  ...orders,
});

/** What the app is built with when the environment gives nothing: made-up values that the school in `school/` knows. */
export const sampleSettings: Settings = {
  scheme: 'http://',
  familyHost: perRegion((region) => `${schoolAddress}/family/${region === 'hkcn' ? 'hk' : region}`),
  gatewayUserHost: perRegion((region) => `${schoolAddress}/gateway/${region === 'cn' ? 'cn' : 'main'}`),
  gatewayResourceHost: perRegion((region) => `${schoolAddress}/resource/${region === 'cn' ? 'cn' : 'main'}`),
  aiAlbumAddress: `http://${schoolAddress}/album/v1`,
  facePingAddress: `http://${schoolAddress}/face-ai/ping`,
  faceConsentHost: `http://${schoolAddress}`,
  gatewayKey: perRegion((region) => (region === 'cn' ? '200000001' : '20000001')),
  gatewaySecret: perRegion((region) =>
    region === 'cn' ? 'samplesecretforthechinesegateway' : '5a3b1e5a3b1e5a3b1e5a3b1e5a3b1e5a',
  ),
  hotline: '85200000000',
  supportEmail: 'support@school.example',
  serviceHotline: {
    hk: '+852 0000 0000',
    mo: '+853 0000 0000',
    cn: '+86 000 0000 0000',
    my: '+60 0 0000 0000',
    tw: '+886 0 0000 0000',
  },
  serviceEmail: {
    hk: 'support.hk@school.example',
    mo: 'support.hk@school.example',
    cn: 'support.cn@school.example',
    my: 'support.my@school.example',
    tw: 'support.tw@school.example',
  },
  voidToken: 'dm9pZA'.repeat(123) + 'dm9pZ',
  appGroup: 'group.example.family',
  bundleId: {
    TAMSA_APP: { ios: 'example.tamsa.family', android: 'example.tamsa.family.android' },
    FENROW_APP: { ios: 'example.fenrow.family', android: 'example.fenrow.family' },
    OD_APP: { ios: 'example.oduna.family', android: 'example.oduna.family.android' },
    KV_APP: { ios: 'example.kelvano.family', android: 'example.kelvano.family.android' },
    WB_APP: { ios: 'example.wobrin.family', android: 'example.wobrin.family' },
  },
  appStorePage: {
    TAMSA_APP: 'https://store.example/app/tamsa',
    FENROW_APP: 'https://store.example/app/fenrow',
    OD_APP: 'https://store.example/app/oduna',
    WB_APP: 'https://store.example/app/wobrin',
  },
  releaseHost: 'https://release.example',
  infoHost: `http://${schoolAddress}`,
  youtubeEmbedAddress: `http://${schoolAddress}/youtube/embed`,
  booksApiAddress: `http://${schoolAddress}`,
  booksDeveloperPage: `http://${schoolAddress}/books`,
  siblingAppPage: {
    ios: `http://${schoolAddress}/kids-app`,
    android: `http://${schoolAddress}/kids-app`,
  },
  fpsReturnAddress: 'https://payment.school.example/fps/return',
  paymentSignInPrefix: 'sample_payment_sign',
  paymentSignInConstant: '7c1e0b94d35fa2687c1e0b94d35fa2687c1e0b94',
  paymentHosts: ['payment.school.example'],
  paypalHost: 'paypal.example',
  walletCashierHost: 'cashier.example',
  walletId: 'samplewallet',
  storageHost: `http://${schoolAddress}`,
  assetsHost: `http://${schoolAddress}`,
  groupChatBadgeSchools: ['901', '902', '903', '904', '905', '906', '907', '908', '909', '910', '911'],
  schools: {
    OD_APP: [
      school('odhill', '山崗幼兒學校', '山岗幼儿学校', 'Hillside Nursery School'),
      school('odbay', '海灣幼兒學校', '海湾幼儿学校', 'Bayview Nursery School'),
      school('odpark', '公園幼兒學校', '公园幼儿学校', 'Park Lane Nursery School'),
    ],
    KV_APP: [
      school('', '幼稚園', '幼稚园', 'Kindergartens', { chiOrder: 1, engOrder: 4 }),
      school('kvpine', '松樹幼稚園', '松树幼稚园', 'Pine Tree Kindergarten', { chiOrder: 2, engOrder: 6 }),
      school('kvlake', '湖畔幼稚園', '湖畔幼稚园', 'Lakeside Kindergarten', { chiOrder: 3, engOrder: 5 }),
      school('', '幼兒中心', '幼儿中心', 'Day Nurseries', { chiOrder: 4, engOrder: 1 }),
      school('kvstar', '星星幼兒中心', '星星幼儿中心', 'Little Star Day Nursery', { chiOrder: 5, engOrder: 2 }),
      school('kvmoon', '月亮幼兒中心', '月亮幼儿中心', 'Moonlight Day Nursery', { chiOrder: 6, engOrder: 3 }),
    ],
    WB_APP: [
      school('wbeast', '東區幼稚園', '东区幼稚园', 'East District Kindergarten'),
      school('wbwest', '西區幼稚園', '西区幼稚园', 'West District Kindergarten'),
    ],
  },
};
