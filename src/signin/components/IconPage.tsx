import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import type { RootState } from '../../shell';
import { FormPage, grey, radius } from '../../ui';
import { Hills } from './Hills';

interface IconPageProps {
  root: Pick<RootState, 'appIconTransparent' | 'extraLightTintColor' | 'screenWidth' | 'screenHeight'>;
  children: ReactNode;
}

/** The page of every form around signing in: the edition's icon above the fields, hills beneath them. */
export function IconPage({ root, children }: IconPageProps) {
  const tablet = isTabletSize({ width: root.screenWidth, height: root.screenHeight });
  const side = root.screenWidth / (tablet ? 5 : 4);
  return (
    <View style={styles.ground}>
      <Hills root={root} />
      <FormPage style={styles.page}>
        <Image
          source={root.appIconTransparent}
          resizeMode="contain"
          aria-hidden
          style={[styles.icon, { width: side, height: side }]}
        />
        {children}
      </FormPage>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: grey.white },
  page: { backgroundColor: 'transparent' },
  icon: { alignSelf: 'center', borderRadius: radius.m },
});
