import { Audio } from '../../ui';

export function _playSound(name: 'messageIn' | 'messageOut'): void {
  const source: number =
    name === 'messageIn'
      ? require('../../../assets/sounds/sounds_messagein.mp3')
      : require('../../../assets/sounds/sounds_messageout.mp3');
  const sound: Audio = new Audio(source, (error) => (error ? sound.release() : sound.play(() => sound.release())));
}
