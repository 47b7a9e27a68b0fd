/** A list of listeners; `add` returns the unsubscribe function. */
export function listeners<Payload>() {
  let entries: { listener: (payload: Payload) => void }[] = [];
  return {
    add(listener: (payload: Payload) => void): () => void {
      const entry = { listener };
      entries = [...entries, entry];
      return () => {
        entries = entries.filter((other) => other !== entry);
      };
    },
    emit(payload: Payload): void {
      for (const entry of entries) entry.listener(payload);
    },
  };
}
