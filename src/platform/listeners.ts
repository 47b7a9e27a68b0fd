/** Those who want to hear of something; `add` gives the function that ends it. */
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
    tell(payload: Payload): void {
      for (const entry of entries) entry.listener(payload);
    },
  };
}
