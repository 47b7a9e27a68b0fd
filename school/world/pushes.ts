import type { SentPush } from '../../src/platform/browserSetup';
import type { Slice, World } from '.';
import type { Account } from './accounts';

type Receive = (push: SentPush) => void;

/** The push service: it knows the open phones by their push tokens, which the app sends as `device_id`. */
class Pushes {
  private readonly phones = new Map<Receive, string>();

  constructor(private readonly world: World) {}

  /** Returns the function that turns the phone off. */
  connect(device: string, receive: Receive): () => void {
    this.phones.set(receive, device);
    return () => void this.phones.delete(receive);
  }

  /** Reaches every phone that the member's account is registered with. */
  send(account: Account, push: SentPush): void {
    const devices = this.world.tokens.family.devicesOf((member) => member.account === account);
    for (const [receive, device] of this.phones) if (devices.has(device)) receive(push);
  }
}

declare module '.' {
  interface World {
    pushes: Pushes;
  }
}

export const slice: Slice<'pushes'> = { pushes: (_situation, world) => new Pushes(world) };
