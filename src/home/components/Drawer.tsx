import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import DrawerLayout, { type DrawerLayoutMethods } from 'react-native-gesture-handler/ReanimatedDrawerLayout';
import { grey } from '../../ui';

export type DrawerHandle = DrawerLayoutMethods;

interface DrawerProps {
  ref: Ref<DrawerHandle>;
  open: boolean;
  /** Of the whole page, and of the drawer. */
  pageWidth: number;
  width: number;
  height: number;
  onOpen: () => void;
  onClose: () => void;
  content: ReactNode;
  /** The page, over which the drawer slides. */
  children: ReactNode;
}

/** A panel that slides in from the left over the page: by a swipe anywhere on it, or when it is told to. */
export function Drawer({ ref, open, pageWidth, width, height, onOpen, onClose, content, children }: DrawerProps) {
  return (
    <DrawerLayout
      ref={ref}
      drawerWidth={width}
      edgeWidth={pageWidth}
      minSwipeDistance={10}
      overlayColor="rgba(0, 0, 0, 0.45)"
      onDrawerOpen={onOpen}
      onDrawerClose={onClose}
      renderNavigationView={() => (
        <View aria-hidden={!open} style={[styles.panel, { width, height }, open && styles.shadow]}>
          {content}
        </View>
      )}
    >
      {children}
      {/* In a browser the layout's own dark layer lets taps through to the page. */}
      {open && <View style={StyleSheet.absoluteFill} />}
    </DrawerLayout>
  );
}

const styles = StyleSheet.create({
  panel: { backgroundColor: grey.white },
  shadow: { boxShadow: '3px 3px 2px rgba(0, 0, 0, 0.55)' },
});
