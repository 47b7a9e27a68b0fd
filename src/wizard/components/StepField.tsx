import { useRef } from 'react';
import { Field, type FieldProps } from '../../ui';

interface StepFieldProps extends Omit<FieldProps, 'onBlur' | 'onSubmitEditing'> {
  /** Editing has ended. Only after the return key may the focus move on: a tap on another field is meant for that one. */
  onEnd: (byReturnKey: boolean) => void;
}

/** A field of a wizard's form that tidies its text when editing ends. */
export function StepField({ onEnd, ...field }: StepFieldProps) {
  // The return key is reported just before the end of editing.
  const returned = useRef(false);
  const end = () => {
    const byReturnKey = returned.current;
    returned.current = false;
    onEnd(byReturnKey);
  };
  return <Field {...field} onSubmitEditing={() => void (returned.current = true)} onBlur={end} />;
}
