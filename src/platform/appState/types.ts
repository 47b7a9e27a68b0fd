export type AppStateName = 'active' | 'background' | 'inactive' | 'unknown';

export interface AppLifeCycle {
  current(): AppStateName;
  onChange(listener: (state: AppStateName) => void): () => void;
}
