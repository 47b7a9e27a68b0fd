import { useState } from 'react';
import { openLayer } from './layers';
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
 * a screen that wants to hold touches back meanwhile raises its picker shield. The returned function hides it.
 */
export function showWheelPicker(options: WheelPickerOptions): () => void {
  hideCurrent();
  const layer = openLayer(
    { place: 'bottom', enter: 'rise', closesWithScreen: true },
    <WheelPicker {...options} onClose={() => hide()} />,
  );
  const hide = () => {
    layer.close();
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
}: WheelPickerOptions & { onClose: () => void }) {
  const [index, setIndex] = useState(selectedIndex in options ? selectedIndex : 0);
  const confirm = () => {
    rest.onClose();
    const option = options[index];
    if (option !== undefined) rest.onConfirm(option, index);
  };
  const cancel = () => {
    rest.onClose();
    rest.onCancel?.();
  };
  return (
    <WheelSheet {...rest} title={title} colors={colors} onConfirm={confirm} onCancel={cancel}>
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
