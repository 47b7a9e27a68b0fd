import type { NavigationState } from '@react-navigation/native';
import { BaseNavigationContainer, NavigationIndependentTree, useIsFocused, useTheme } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { createContext, useContext, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type ScreenStack, stackOptions } from '../shell';
import { CommonHeader, Coverable } from '../ui';
import type { StepClass, StepName, StepNavigation, StepTable, WizardContext, WizardShape } from './types';

const Stack = createStackNavigator();

/** Hands the wizard's context to steps and headers. Its value is new at each render of the wizard. */
export const StepContext = createContext<unknown>(null);

interface EntryProps<Shape extends WizardShape> {
  stack: ScreenStack<Shape['routes']>;
  Step: StepClass<Shape>;
  route: { key: string; name: string; params?: object | undefined };
}

function useEntry<Shape extends WizardShape>({ stack, route }: EntryProps<Shape>) {
  const [navigation] = useState((): StepNavigation<Shape> => stack.navigationOf(route));
  return { navigation, context: useContext(StepContext) as WizardContext<Shape>, covered: !useIsFocused() };
}

function StepScreen<Shape extends WizardShape>(entry: EntryProps<Shape>) {
  const { navigation, context, covered } = useEntry(entry);
  return (
    <Coverable covered={covered} style={styles.step}>
      <entry.Step navigation={navigation} screenProps={context} />
    </Coverable>
  );
}

function StepHeader<Shape extends WizardShape>(entry: EntryProps<Shape>) {
  const { navigation, context, covered } = useEntry(entry);
  const options = entry.Step.headerOptions(navigation, context);
  return (
    options && (
      <Coverable covered={covered}>
        <CommonHeader {...options} />
      </Coverable>
    )
  );
}

interface StepStackProps<Shape extends WizardShape> {
  stack: ScreenStack<Shape['routes']>;
  steps: StepTable<Shape>;
  onReady: () => void;
  onChange: (state: NavigationState | undefined) => void;
}

/** A wizard's own stack. Its container is the bare one: `NavigationContainer` would take the back key too. */
export function StepStack<Shape extends WizardShape>({ stack, steps, onReady, onChange }: StepStackProps<Shape>) {
  const screens = (Object.keys(steps) as StepName<Shape>[]).map((name) => {
    const Step: StepClass<Shape> = steps[name];
    const options: StackNavigationOptions = {
      animation: Step.animated ? 'slide_from_right' : 'none',
      header: ({ route }) => <StepHeader stack={stack} Step={Step} route={route} />,
    };
    return (
      <Stack.Screen key={name} name={name} options={options}>
        {({ route }) => <StepScreen stack={stack} Step={Step} route={route} />}
      </Stack.Screen>
    );
  });
  return (
    <NavigationIndependentTree>
      <BaseNavigationContainer ref={stack.ref} theme={useTheme()} onReady={onReady} onStateChange={onChange}>
        <Stack.Navigator screenOptions={stackOptions}>{screens}</Stack.Navigator>
      </BaseNavigationContainer>
    </NavigationIndependentTree>
  );
}

const styles = StyleSheet.create({ step: { flex: 1 } });
