import type { Measure } from './bench';
import { median } from './bench';
import { findRootComponent } from './rootComponent';

/** Taps on the last answer of one question after the other, and times each until the page has been drawn anew. */
async function tapAnswers([first, last]: readonly [number, number]): Promise<number[]> {
  const times: number[] = [];
  for (let number = first; number <= last; number += 1) {
    const answers = document.querySelectorAll<HTMLElement>(`[data-testid=question-${number}] [aria-checked=false]`);
    const answer = answers[answers.length - 1];
    if (!answer) throw new Error(`Question ${number} has no answer to tap on.`);
    const start = performance.now();
    answer.click();
    await new Promise<void>((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    times.push(performance.now() - start);
    if (answer.getAttribute('aria-checked') !== 'true') throw new Error(`Question ${number} took no answer.`);
    // The page moves on to the next question.
    await new Promise((resolve) => setTimeout(resolve, 1600));
  }
  return times;
}

export const measure: Measure = async ({ openApp }) => {
  const { page, close } = await openApp({ situation: 'notice with 60 questions', member: 'lokyi' });
  await page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  await findRootComponent(page);
  await page.evaluate(() =>
    window.rootComponent.state.navigator?.navigate('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' }),
  );
  await page.getByTestId('question-60').waitFor({ timeout: 30_000 });
  const slow = await page.evaluate(tapAnswers, [1, 12] as const);
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const usual = await page.evaluate(tapAnswers, [13, 24] as const);
  await close();
  const what = 'a tap on an answer, in a notice of 60 questions';
  return [
    { what, value: median(usual), unit: 'ms', atMost: 50 },
    { what: `${what}, on a processor four times slower`, value: median(slow), unit: 'ms' },
  ];
};
