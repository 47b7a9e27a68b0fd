import { expect, requestsTo, test } from '.';

const categories = '/api/app/school/notice/get_category';

test('the clock stands still, across a reload too, and a tap takes half a second', async ({
  page,
  school,
  now,
  openHome,
  letTimePass,
  instantly,
}) => {
  const clocks = async () => [await page.evaluate(() => new Date().getTime()), school.world.now().getTime()];
  const after = (milliseconds: number) => Array(2).fill(now.getTime() + milliseconds);
  await openHome();
  expect(await clocks()).toEqual(after(6_000));
  await page.getByRole('button', { name: 'Menu' }).click();
  await instantly(() => page.getByRole('button', { name: 'MESSAGE TOKEN' }).click());
  expect(await clocks()).toEqual(after(6_500));
  await page.reload();
  await letTimePass(100);
  expect(await clocks()).toEqual(after(6_600));
});

test('the clock waits for a slow response, but not for a held one', async ({
  page,
  school,
  openScreen,
  pressBack,
  letTimePass,
}) => {
  const responses = () => requestsTo(school, categories).map(({ response }) => response !== undefined);
  school.goWrong(categories, { delay: 1_000 }, 1);
  await openScreen('NewNoticeList');
  expect(responses()).toEqual([true]);

  const release = school.hold(categories, 1);
  for (let visit = 0; visit < 2; visit += 1) {
    await pressBack();
    await openScreen('NewNoticeList');
  }
  expect(responses()).toEqual([true, false, true]);
  release();
  await letTimePass(0);
  expect(responses()).toEqual([true, true, true]);

  const download = school.hold('/shelf/kite.jpg');
  await page.evaluate(() => void fetch('/shelf/kite.jpg').then(() => localStorage.setItem('came', String(Date.now()))));
  await letTimePass(1_000);
  download();
  await letTimePass(0);
  expect(await page.evaluate(() => Date.now() - Number(localStorage.getItem('came')))).toBe(0);
});

test('spoilt responses pass a screen that survives them, and name what does not', async ({
  page,
  school,
  openHome,
  openScreen,
  trySpoiltResponses,
}) => {
  const only = /title$/;
  await openHome();
  await trySpoiltResponses(categories, () => openScreen('NewNoticeList'), { only });

  const careless = async () => {
    const form = { accessToken: school.tokenOf(school.who), checksum: '', lang: 'zh' };
    await page.evaluate(
      async ([url, fields]) => {
        const { data } = await (await fetch(url, { method: 'POST', body: new URLSearchParams(fields) })).json();
        setTimeout(() => data[0].title.length);
        if (data[0].title === 7) document.body.appendChild(document.createElement('p')).dataset['testid'] = 'busy';
      },
      [`/family/hk${categories}`, form] as const,
    );
    await openScreen('NewNoticeList');
  };
  await expect(trySpoiltResponses(categories, careless, { only })).rejects.toThrow(
    /data.0.title = null: the page threw TypeError[^]*data.0.title = 7: the busy overlay stays/,
  );
});
