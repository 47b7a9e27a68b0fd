import { createContext, useContext, useLayoutEffect, useRef, useSyncExternalStore, type ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Coverable } from './Coverable';
import { LayerView } from './LayerView';
import { holdsTouches, isModal, layerStore, openLayer, type LayerHandle, type LayerOptions } from './layers';
import { TouchShield } from './TouchShield';

export interface Insets {
  top: number;
  bottom: number;
}

const InsetsContext = createContext<Insets>({ top: 0, bottom: 0 });

/** How much of the host's upper and lower edge lies under the phone's own bars. */
export const useInsets = () => useContext(InsetsContext);

const isAnyModal = () => layerStore.current().some(isModal);

/** Holds the screens, which are out of reach while a modal layer is open. */
export function BeneathDialogs(view: ViewProps) {
  return <Coverable covered={useSyncExternalStore(layerStore.subscribe, isAnyModal, isAnyModal)} {...view} />;
}

/**
 * Draws every layer above the screens: overlays, the update dialog, alerts, toasts, in this order. Stands once in the
 * root's view, as its last child; `insets` only where the host reaches under the phone's own bars.
 */
export function PortalHost({ insets }: { insets?: Insets }) {
  const layers = useSyncExternalStore(layerStore.subscribe, layerStore.current, layerStore.current);
  const modal = layers.findLastIndex(isModal);
  const drawn = (
    <View style={styles.host}>
      {layers.map((layer, index) => (
        <LayerView key={layer.id} layer={layer} covered={index < modal} />
      ))}
      {layers.some(holdsTouches) && <TouchShield style={StyleSheet.absoluteFill} />}
    </View>
  );
  return insets ? <InsetsContext value={insets}>{drawn}</InsetsContext> : drawn;
}

export interface PortalProps extends LayerOptions {
  visible?: boolean;
  children: ReactNode;
}

/**
 * Draws its children in a layer above the screens while it is visible. The children take their contexts from the host,
 * not from the place where the portal stands.
 */
export function Portal({ visible = true, children, ...options }: PortalProps) {
  const layer = useRef<LayerHandle>(null);
  useLayoutEffect(() => {
    if (!visible) {
      layer.current?.close();
      layer.current = null;
    } else if (layer.current) {
      layer.current.update(options, children);
    } else {
      layer.current = openLayer(options, children);
    }
  });
  useLayoutEffect(
    () => () => {
      layer.current?.close();
      layer.current = null;
    },
    [],
  );
  return null;
}

const styles = StyleSheet.create({
  host: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
