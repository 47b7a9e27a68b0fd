import { currentScreen, expect, test } from './support';

const drawers = {
  english: {
    menu: 'Menu',
    back: 'Back',
    entries: ['PRIVACY POLICY', 'DISCLAIMER'],
    titles: ['Privacy Policy', 'Disclaimer'],
  },
  zh: { menu: '選單', back: '返回', entries: ['私隱政策', '免責聲明'], titles: ['私隱政策', '免責聲明'] },
  cn: { menu: '菜单', back: '返回', entries: ['隐私政策', '免责声明'], titles: ['隐私政策', '免责声明'] },
};

for (const language of ['english', 'zh', 'cn'] as const) {
  test(`both agreement pages from the drawer, in ${language}: only the header leads back`, async ({
    page,
    openHome,
    letTimePass,
    pressBack,
  }) => {
    const { menu, back, entries, titles } = drawers[language];
    const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
    const frame = page.frameLocator('iframe');
    await openHome({ language });
    await button(menu).click();
    for (const index of [0, 1]) {
      await button(entries[index]!).click();
      await letTimePass(1000);
      await expect(frame.locator('h1')).toHaveText(titles[index]!);
      await frame.getByRole('link').click();
      await expect(frame.locator('h1')).toHaveText(titles[1 - index]!);
      await expect(page.getByRole('heading').last()).toHaveText(titles[index]!);

      expect(await pressBack()).toBe(true);
      expect(await currentScreen(page)).toBe('UserAgreement');
      await button(back).click();
      await letTimePass(500);
      expect(await currentScreen(page)).toBe('MainScreen');
    }
  });
}

test('scrolling and navigation are logged, without the query', async ({ page, school, openScreen }) => {
  const lines: string[] = [];
  page.on('console', (line) => lines.push(line.text()));
  await page.setViewportSize({ width: 320, height: 400 });
  const url = `${school.address}/agreement/zurerazirad_privacy_cn.html`;
  await openScreen('UserAgreement', { url: `${url}?key=hidden`, title: '' });
  await page.frameLocator('iframe').getByRole('link').scrollIntoViewIfNeeded();
  await expect.poll(() => lines.join('\n')).toMatch(/webViewOnScroll:\{"x":0,"y":[1-9]/);
  expect(lines.join('\n')).toContain(`onNavigationStateChange:{"url":"${url}"`);
  expect(lines.join('\n')).not.toContain('hidden');
});
