import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { listeners } from '../../lib/listeners';
import { Coverable } from '../Coverable';
import { LoadFailure } from '../LoadFailure';
import { Photo, type PhotoProps } from './Photo';

/** The photos of a pager that couldn't be loaded. They are no state of its own, since a render would end a swipe. */
export class FailedPhotos {
  private photos: readonly string[] = [];
  private readonly changes = listeners<void>();

  readonly subscribe = (listener: () => void): (() => void) => this.changes.add(listener);
  readonly current = (): readonly string[] => this.photos;

  private replace(photos: readonly string[]): void {
    this.photos = photos;
    this.changes.emit();
  }

  add(photo: string): void {
    this.replace([...this.photos, photo]);
  }

  remove(photo: string): void {
    this.replace(this.photos.filter((other) => other !== photo));
  }
}

/** One page's photo; nothing once that has failed. */
export function PagerPhoto({ failures, ...photo }: Omit<PhotoProps, 'onFail'> & { failures: FailedPhotos }) {
  const hasFailed = useSyncExternalStore(failures.subscribe, failures.current).includes(photo.address);
  return hasFailed ? null : <Photo {...photo} onFail={() => failures.add(photo.address)} />;
}

interface FailedPagesProps {
  failures: FailedPhotos;
  photos: readonly string[];
  current: number;
  width: number;
  /** How far the pages have moved. */
  offset: SharedValue<number>;
}

/** Says on each page that its photo couldn't be loaded. It lies above the gallery, which takes every touch. */
export function FailedPages({ failures, photos, current, width, offset }: FailedPagesProps) {
  const failed = useSyncExternalStore(failures.subscribe, failures.current);
  return photos.map(
    (photo, index) =>
      failed.includes(photo) && (
        <MovingPage key={index} left={index * width} offset={offset} isCurrent={index === current}>
          <LoadFailure what="photo" dark onRetry={() => failures.remove(photo)} />
        </MovingPage>
      ),
  );
}

interface MovingPageProps extends Pick<FailedPagesProps, 'offset'> {
  left: number;
  isCurrent: boolean;
  children: ReactNode;
}

function MovingPage({ left, offset, isCurrent, children }: MovingPageProps) {
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: left - offset.value }] }), [left, offset]);
  // In a browser an animated view has its styles inline, and there is no inline "box-none".
  return (
    <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, place]}>
      <Coverable covered={!isCurrent} style={styles.page}>
        {children}
      </Coverable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
