// Each of these waits on the fake clock until its element is there. Covered screens are hidden from all queries.
import { fireEvent, isHiddenFromAccessibility, screen } from '@testing-library/react-native';
import { eventually, letTimePass } from './time';

/** A text on the screen; the last one when there are several. */
export const see = (text: string | RegExp) => eventually(() => screen.getAllByText(text).at(-1)!);

/** Presses what has this accessibility label or this text; the last one, which is a dialog's when one is open. */
export async function press(name: string | RegExp): Promise<void> {
  const target = await eventually(() => screen.queryAllByLabelText(name).at(-1) ?? screen.getAllByText(name).at(-1)!);
  fireEvent.press(target);
  await letTimePass(500);
}

/** The native views whose name contains `type` ("TextInput", "RNCWebView", "ExpoImage"); at least one. */
export const nativeViews = (type: string) =>
  eventually(() => {
    const views = screen.UNSAFE_root.findAll(
      (view) => typeof view.type === 'string' && view.type.includes(type) && !isHiddenFromAccessibility(view),
    );
    const [first, ...others] = views;
    if (!first) throw new Error(`There is no ${type} on the screen.`);
    return [first, ...others] as const;
  });

/** Types into the screen's text inputs, in their order. */
export async function fillIn(...texts: string[]): Promise<void> {
  const inputs = await nativeViews('TextInput');
  texts.forEach((text, index) => fireEvent.changeText(inputs[index]!, text));
}
