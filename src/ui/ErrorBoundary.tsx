import { Component, type ReactNode } from 'react';
import { rnLog } from '../platform/log';

interface ErrorBoundaryProps {
  /** Names the place in the diagnostic log. */
  name: string;
  fallback?: ReactNode;
  onError?: () => void;
  children: ReactNode;
}

/** Keeps an error while rendering from taking the whole app down: logs it and renders the fallback. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown): void {
    rnLog('renderError', { name: this.props.name, error: String(error) });
    this.props.onError?.();
  }

  override render() {
    return this.state.failed ? this.props.fallback : this.props.children;
  }
}
