import type { NavigationState } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { _getCurrentRouteName, type RouteName, ScreenBase, type ScreenProps, ScreenStack } from '../shell';
import { StepContext, StepStack } from './StepStack';
import type { StepTable, WizardContext, WizardHandle, WizardShape, WizardState } from './types';

/**
 * A screen of the app that holds a stack of its own and stands in for the root component towards the steps on it. The
 * root's `currentScreen` and `navigator` stay the wizard's, whichever step is shown.
 */
export abstract class Wizard<Name extends RouteName, Shape extends WizardShape>
  extends ScreenBase<Name, WizardState<Shape>>
  implements WizardHandle<Shape>
{
  override state: WizardState<Shape> = {
    currentScreen: this.opening.initialView,
    prevScreen: '',
    navigator: null,
    references: {},
  };

  private readonly stack: ScreenStack<Shape['routes']>;
  /** Made once: steps and headers follow the wizard through `StepContext`. */
  private readonly stackElement: ReactNode;
  private onTop: string;
  private onReady: (() => void) | undefined;

  constructor(props: ScreenProps<Name>, steps: StepTable<Shape>) {
    super(props);
    const names = Object.keys(steps);
    const onReady = () => this.onReady?.();
    this.onTop = names[0] ?? '';
    this.stack = new ScreenStack(names);
    this.stackElement = <StepStack stack={this.stack} steps={steps} onReady={onReady} onChange={this.onStackChange} />;
  }

  private get opening(): Shape['opening'] {
    return this.params as Shape['opening'];
  }

  whenReady(callback: () => void): void {
    if (this.stack.ref.isReady()) callback();
    else this.onReady = callback;
  }

  override willUnmount(): void {
    this.stack.end();
  }

  /** The key is the steps' business. */
  override _handleBackPress(): boolean {
    return false;
  }

  private readonly onStackChange = (state: NavigationState | undefined): void => {
    const prevScreen = this.onTop;
    this.onTop = _getCurrentRouteName(state) ?? '';
    this.stack.notifyChanged();
    this.setState({ prevScreen, currentScreen: this.onTop });
  };

  render() {
    const context = { ...this.opening, app: this, navigation: this.navigation } as WizardContext<Shape>;
    return <StepContext value={context}>{this.stackElement}</StepContext>;
  }
}
