import type { Component } from 'react';
import type { AppHandle, HeaderOptions, ScreenNavigation, StackNavigation } from '../shell';

/** What tells one wizard from another. */
export interface WizardShape {
  /** What the opener passes; every step finds it in its context. */
  opening: { initialView: string };
  /** Each step's parameter record, by the step's name. */
  routes: object;
  /** What other steps may call on a live step, by its name. */
  liveSteps: object;
}

export type StepName<Shape extends WizardShape> = keyof Shape['routes'] & string;

/** A step's handle on the wizard's own stack. Without a name it is any step's. */
export type StepNavigation<Shape extends WizardShape, Name extends StepName<Shape> = StepName<Shape>> = StackNavigation<
  Shape['routes'],
  Shape['routes'][Name]
>;

/** What a wizard keeps for its steps, as the root state does for the app's screens. */
export interface WizardState<Shape extends WizardShape> {
  currentScreen: string;
  prevScreen: string;
  /** The handle of the step that mounted last. */
  navigator: StepNavigation<Shape> | null;
  references: Partial<Shape['liveSteps']>;
}

/** A wizard, as its steps know it. */
export interface WizardHandle<Shape extends WizardShape> {
  /** The root component. */
  readonly app: AppHandle;
  readonly state: Readonly<WizardState<Shape>>;
  /** For the router, which mounts before the wizard's stack can open a step: calls back once it can. */
  whenReady(callback: () => void): void;
}

/** What every step is handed. */
export type WizardContext<Shape extends WizardShape> = Shape['opening'] & {
  app: WizardHandle<Shape>;
  /** The wizard's place on the app's stack: going back closes the wizard, navigating opens a screen of the app. */
  navigation: ScreenNavigation;
};

export interface StepProps<Shape extends WizardShape, Name extends StepName<Shape> = StepName<Shape>> {
  navigation: StepNavigation<Shape, Name>;
  screenProps: WizardContext<Shape>;
}

export interface StepClass<Shape extends WizardShape, Name extends StepName<Shape> = StepName<Shape>> {
  new (props: StepProps<Shape, Name>): Component<StepProps<Shape, Name>>;
  /** False for a step that comes and goes without a movement. */
  animated: boolean;
  /** The header; null for none. It has a back glyph only with an `onBack`. */
  headerOptions(navigation: StepNavigation<Shape, Name>, context: WizardContext<Shape>): HeaderOptions | null;
}

/** A wizard's steps by name. The stack starts on the first one, its router. */
export type StepTable<Shape extends WizardShape> = { [Name in StepName<Shape>]: StepClass<Shape, Name> };
