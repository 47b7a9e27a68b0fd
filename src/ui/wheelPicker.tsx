import { useState } from 'react';
import { openLayer, whenCovered } from './layers';
import { WheelColumn } from './WheelColumn';
import { WheelSheet, type WheelColors } from './WheelSheet';

export interface WheelPickerOptions {
  options: readonly string[];
  /** The position it opens on, as two options may read the same; the first when there is no such position. */
  selectedIndex?: number;
  title?: string;
  confirm: string;
  cancel: string;
  onConfirm: (option: string, index: number) => void;
  onCancel?: () => void;
}

const colors: WheelColors = {
  bar: 'rgb(143, 143, 143)',
  wheel: 'rgb(102, 102, 102)',
  text: '#FFF',
  title: '#FFF',
  confirm: '#FFF',
  cancel: '#FFF',
};

let hideCurrent: () => void = () => undefined;

/**
 * Offers a list of texts on a wheel along the bottom edge, one at a time in the whole app. It leaves the screen usable:
 * a screen that wants to hold touches back meanwhile raises its picker shield. It ends like its
 * "cancel" with the back key, and when another screen covers this one. The returned function hides it.
 */
export function showWheelPicker(options: WheelPickerOptions): () => void {
  hideCurrent();
  const cancel = () => {
    hide();
    options.onCancel?.();
  };
  const layer = openLayer(
    {
      place: 'bottom',
      enter: 'rise',
      closesWithScreen: true,
      onBack: cancel,
      // It is still the current one when its content has thrown.
      onGone: () => hideCurrent === hide && cancel(),
    },
    <WheelPicker {...options} onClose={() => hide()} onCancel={cancel} />,
  );
  const unsubscribe = whenCovered(cancel);
  const hide = () => {
    layer.close();
    unsubscribe();
    if (hideCurrent === hide) hideCurrent = () => undefined;
  };
  hideCurrent = hide;
  return hide;
}

function WheelPicker({
  options,
  selectedIndex = 0,
  title = '',
  ...rest
}: WheelPickerOptions & { onClose: () => void; onCancel: () => void }) {
  const [index, setIndex] = useState(selectedIndex in options ? selectedIndex : 0);
  const confirm = () => {
    rest.onClose();
    const option = options[index];
    if (option !== undefined) rest.onConfirm(option, index);
  };
  return (
    <WheelSheet {...rest} title={title} colors={colors} onConfirm={confirm}>
      <WheelColumn
        label={title}
        options={options}
        index={index}
        onChange={setIndex}
        color={colors.text}
        fontSize={21}
      />
    </WheelSheet>
  );
}
