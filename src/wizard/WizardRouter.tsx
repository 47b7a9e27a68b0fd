import { StyleSheet, View } from 'react-native';
import { grey } from '../ui';
import type { StepName, WizardShape } from './types';
import { WizardStep } from './WizardStep';

/** The blank page at the bottom of a wizard's stack. It opens the first step. */
export abstract class WizardRouter<Shape extends WizardShape, Name extends StepName<Shape>> extends WizardStep<
  Shape,
  Name
> {
  static override animated = false;

  /** Opens the step that the opener asked for. */
  abstract _setRoute(): void;

  override didMount(): void {
    this.wizard.whenReady(() => this._setRoute());
  }

  _backPressed(): boolean {
    return false;
  }

  render() {
    return <View style={styles.page} />;
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
