import { Component, type ReactNode } from 'react';

interface RenderOnProps {
  /** What the content shows or uses. */
  values: readonly unknown[];
  children: () => ReactNode;
}

/**
 * Draws its content again only when one of the values has changed: around the costly parts of a screen that is asked to
 * redraw at each change of the shared state.
 */
export class RenderOn extends Component<RenderOnProps> {
  override shouldComponentUpdate({ values }: RenderOnProps): boolean {
    const present = this.props.values;
    return values.length !== present.length || values.some((value, index) => value !== present[index]);
  }

  override render() {
    return this.props.children();
  }
}
