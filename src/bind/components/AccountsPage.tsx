import type { ReactNode, Ref } from 'react';
import { Image, type ScrollView, StyleSheet } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import type { RootState } from '../../shell';
import { Button } from '../../ui';
import { StepBar, WizardPage, wizardPack } from '../../wizard';
import { familyOf } from '../family';
import type { BindWizardParams } from '../shape';
import { bind3Pack, bindPack } from '../texts';
import { Description } from './Description';

interface AccountsPageProps {
  ref: Ref<ScrollView>;
  root: RootState;
  initialView: BindWizardParams['initialView'];
  /** Puts a "Back" button at the page's end. */
  onBack: (() => void) | undefined;
  children: ReactNode;
}

/** The page of the school-accounts step, whose head depends on how the wizard was opened. */
export function AccountsPage({ ref, root, initialView, onBack, children }: AccountsPageProps) {
  const { language, screenWidth: width, screenHeight: height } = root;
  const texts = bind3Pack[language];
  const isRegistration = initialView === 'Bind1';
  const formOnly = initialView === 'Bind3';
  const side = width / (root.orientation === 'portrait' && !isTabletSize({ width, height }) ? 2.5 : 6);
  return (
    <WizardPage
      ref={ref}
      root={root}
      title={isRegistration && bindPack[language].mainTitle}
      subtitle={!formOnly && texts.subTitle}
    >
      {isRegistration && <StepBar stages={4} current={3} />}
      {formOnly ? (
        <Image
          source={root.appIconTransparent}
          resizeMode="contain"
          aria-hidden
          style={[styles.icon, { width: side, height: side }]}
        />
      ) : (
        <Description text={familyOf(root).length > 1 ? texts.description : texts.description2} />
      )}
      {children}
      {onBack && (
        <Button
          label={wizardPack[language].back}
          kind="outlined"
          color="#999"
          labelStyle={styles.back}
          onPress={onBack}
        />
      )}
    </WizardPage>
  );
}

const styles = StyleSheet.create({ icon: { alignSelf: 'center' }, back: { color: '#666' } });
