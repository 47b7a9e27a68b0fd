/** What the browser is doing for the app in real time. The page's clock doesn't move while any of it is under way. */
export interface PageWork {
  /** Runs a callback in a task of its own, which counts as work. */
  soon(callback: () => void): void;
  /** Waits for the browser's next real frame, in which it reports layouts and scroll positions. */
  layout(): Promise<void>;
  /** Waits until nothing is under way but the requests that the school holds back. */
  idle(): Promise<void>;
  /** The flow may have released responses since the school was last asked. */
  forgetHeld(): void;
}

declare global {
  interface Window {
    pageWork: PageWork;
    /** Resolves once the school holds the request with this id back, and never if it doesn't. */
    whenHeld(id: string): Promise<void>;
  }
}

/** Tells the school's requests apart. */
export const requestIdHeader = 'x-flow-request';

/** Runs in the page before the app does, so it can use nothing from outside itself. */
export function trackPageWork(idHeader: string, patience: number): void {
  if (window !== top && location.href !== 'about:srcdoc') return;
  const { setTimeout, clearTimeout, requestAnimationFrame, fetch } = window;

  interface Job {
    what: string;
    requestId?: string | undefined;
    held?: boolean;
    asked?: boolean;
    /** Where it began. */
    stack: Error;
  }
  const jobs = new Set<Job>();
  let onChange = () => {};
  const begin = (what: string, requestId?: string) => {
    const job = { what, requestId, stack: new Error() };
    jobs.add(job);
    onChange();
    return () => void (jobs.delete(job) && onChange());
  };
  const track = <Value>(what: string, work: Promise<Value>, requestId?: string) => work.finally(begin(what, requestId));

  const tasks: (() => void)[] = [];
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => tasks.shift()?.();
  const inNextTask = (task: () => void) => {
    tasks.push(task);
    port2.postMessage(null);
  };

  // Requests
  const pageId = crypto.getRandomValues(new Uint32Array(1))[0];
  let requests = 0;
  const idFor = (url: string) => (url.startsWith(`${location.origin}/`) ? `${pageId}-${++requests}` : undefined);
  window.fetch = async (input, init) => {
    const request = new Request(input, init);
    const id = idFor(request.url);
    if (id) request.headers.set(idHeader, id);
    return track(request.url, fetch(request), id);
  };
  window.XMLHttpRequest = class extends XMLHttpRequest {
    override open(method: string, url: string | URL) {
      super.open(method, url);
      const { href } = new URL(url, document.baseURI);
      const id = idFor(href);
      if (id) this.setRequestHeader(idHeader, id);
      const onStart = () => this.addEventListener('loadend', begin(href, id), { once: true });
      this.addEventListener('loadstart', onStart, { once: true });
    }
  };

  // Bodies, files and images
  for (const [owner, names] of [
    [Response.prototype, ['json', 'text', 'blob', 'arrayBuffer']],
    [Blob.prototype, ['text', 'arrayBuffer']],
    [ReadableStreamDefaultReader.prototype, ['read']],
    [OffscreenCanvas.prototype, ['convertToBlob']],
    [window, ['createImageBitmap']],
  ] as unknown as [Record<string, (...args: unknown[]) => Promise<unknown>>, string[]][]) {
    for (const name of names) {
      const original = owner[name]!;
      owner[name] = function (...args) {
        return track(`${name}() ${this['url'] ?? ''}`.trim(), original.apply(this, args));
      };
    }
  }
  const { toBlob } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.toBlob = function (callback, ...args) {
    void track('toBlob()', new Promise<Blob | null>((resolve) => toBlob.call(this, resolve, ...args))).then(callback);
  };
  window.FileReader = class extends FileReader {
    constructor() {
      super();
      this.addEventListener('loadend', begin('a FileReader'));
    }
  };

  // The database's worker replies to each message under that message's id.
  window.Worker = class extends Worker {
    override postMessage(message: { id?: unknown } | null, options?: object) {
      super.postMessage(message, options);
      if (message?.id === undefined) return;
      const end = begin('a message to a worker');
      this.addEventListener('message', ({ data }) => data?.id === message.id && end());
      this.addEventListener('error', end);
    }
  };

  // Chunks of the bundle, and the pages of web views
  const loading = new Map<Element, () => void>();
  const loads = 'script[src], iframe[srcdoc]';
  new MutationObserver((records) => {
    if (document.readyState === 'loading') return;
    for (const node of records.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof Element)) continue;
      for (const element of node.matches(loads) ? [node] : node.querySelectorAll(loads)) {
        if (loading.has(element)) continue;
        const end = begin(`the load of a ${element.localName} element`);
        loading.set(element, end);
        for (const event of ['load', 'error']) element.addEventListener(event, end);
      }
    }
    for (const [element, end] of loading) if (!element.isConnected && loading.delete(element)) end();
  }).observe(document, { childList: true, subtree: true });

  // `onLayout` is told in the browser's next frame.
  let nextFrame: Promise<void> | undefined;
  const layout = () =>
    (nextFrame ??= track(
      'a layout',
      new Promise<void>((resolve) =>
        requestAnimationFrame(() => {
          nextFrame = undefined;
          inNextTask(resolve);
        }),
      ),
    ));
  const { observe } = ResizeObserver.prototype;
  ResizeObserver.prototype.observe = function (...args) {
    observe.apply(this, args);
    if (window === top) void layout();
  };

  /** What a job is, and the functions of the app that led to it, the innermost first. */
  const describe = ({ what, stack }: Job) => {
    const functions = String(stack.stack).matchAll(/at (?:async )?(\S+) \(.*http:/g);
    return [what, ...Array.from(functions, ([, name]) => name)].join(' < ');
  };
  const busy = () => [...jobs].filter(({ held }) => !held);
  const askSchool = (job: Job) => {
    if (job.asked || job.requestId === undefined) return;
    job.asked = true;
    void window.whenHeld(job.requestId).then(() => {
      job.held = true;
      onChange();
    });
  };

  window.pageWork = {
    layout,
    soon(callback) {
      const end = begin('a timer without a delay');
      inNextTask(() => {
        end();
        callback();
      });
    },
    forgetHeld() {
      for (const job of jobs) if (job.held) job.held = job.asked = false;
    },
    idle: () =>
      new Promise((resolve, reject) => {
        // Only so that a flow that hangs says on what.
        const giveUp = setTimeout(() => {
          const names = busy().map(describe);
          reject(new Error(`The page never comes to rest. Under way: ${names.join(', ')}`));
        }, patience);
        // In a task of its own: what follows one job in promise callbacks has begun the next job by then.
        const check = () => {
          if (busy().length > 0) return busy().forEach(askSchool);
          onChange = () => {};
          clearTimeout(giveUp);
          resolve();
        };
        let checks = 0;
        onChange = () => {
          checks += 1;
          inNextTask(() => --checks === 0 && check());
        };
        onChange();
      }),
  };
}
