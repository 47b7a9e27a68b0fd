import type { ReactNode } from 'react';
import { Image, StyleSheet } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import type { RootState } from '../../shell';
import { FormPage, radius } from '../../ui';

interface IconPageProps {
  root: Pick<RootState, 'appIconTransparent' | 'screenWidth' | 'screenHeight'>;
  children: ReactNode;
}

/** The page of every form around signing in: the edition's icon stands above the fields. */
export function IconPage({ root, children }: IconPageProps) {
  const tablet = isTabletSize({ width: root.screenWidth, height: root.screenHeight });
  const side = root.screenWidth / (tablet ? 5 : 4);
  return (
    <FormPage style={styles.page}>
      <Image
        source={root.appIconTransparent}
        resizeMode="contain"
        aria-hidden
        style={[styles.icon, { width: side, height: side }]}
      />
      {children}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  // What lies behind the page may show through.
  page: { backgroundColor: 'transparent' },
  icon: { alignSelf: 'center', borderRadius: radius.m },
});
