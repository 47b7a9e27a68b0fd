import type { World } from '../world';
import type { Field } from './form';
import { Faults } from './faults';

/** A request to one of the back ends, as it arrived. */
export interface Received {
  /** Which back end: "family/hk", "gateway/main", "album/v1" … */
  host: string;
  path: string;
  /** In the order in which they stood in the form; a file stands with its name. */
  fields: Field[];
  headers: Record<string, string>;
  /** The login name of the member whose token it carried. */
  member?: string;
  /** What the school had to say to it, before any spoiling. */
  response?: unknown;
}

/** What all parts of one running school share. */
export class SchoolContext {
  readonly received: Received[] = [];
  readonly misunderstood: string[] = [];
  readonly faults = new Faults();

  constructor(
    readonly world: World,
    private readonly complain: (sentence: string) => void = () => {},
  ) {}

  misunderstand(sentence: string) {
    this.misunderstood.push(sentence);
    this.complain(sentence);
  }
}
