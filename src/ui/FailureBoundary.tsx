import { Component, type ErrorInfo, type ReactNode } from 'react';
import { useStore } from 'react-redux';
import { answersArrived, dropKeptAnswers, type AnswerStore } from '../core/requests/keptAnswers';
import { reportError } from '../core/telemetry/errorReports';
import { logger } from '../core/telemetry/logger';

export interface Failed {
  /** A retry is running. */
  isRetrying: boolean;
  onRetry: () => void;
}

interface Props {
  children: ReactNode;
  /** Draws the replacement for children that have failed. */
  renderFailed: (failed: Failed) => ReactNode;
  onFailure?: (error: unknown) => void;
  /** When this value changes, failed children are drawn again from the current answers. */
  redrawWith?: string;
}

/** An error boundary: an error in drawing its children ends there. A retry first drops the cached answers. */
export function FailureBoundary(props: Props) {
  return <Boundary {...props} store={useStore()} />;
}

type Stage = 'drawn' | 'failed' | 'retrying';

class Boundary extends Component<Props & { store: AnswerStore }, { stage: Stage }> {
  state: { stage: Stage } = { stage: 'drawn' };

  static getDerivedStateFromError(): { stage: Stage } {
    return { stage: 'failed' };
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    this.props.onFailure?.(error);
    logger.error('[FailureBoundary]', error, componentStack);
    reportError(error, { source: 'boundary', componentStack: componentStack ?? '' });
  }

  componentDidUpdate({ redrawWith }: Props): void {
    if (redrawWith !== this.props.redrawWith) this.redraw();
  }

  redraw = () => this.setState(({ stage }) => (stage === 'failed' ? { stage: 'drawn' } : null));

  retry = async () => {
    const { store } = this.props;
    this.setState({ stage: 'retrying' });
    await dropKeptAnswers(store).catch(reportError);
    this.setState({ stage: 'drawn' });
    // An answer that is also shown elsewhere is refetched, not dropped: until it arrives, the children may fail again.
    await answersArrived(store);
    this.redraw();
  };

  render() {
    const { children, renderFailed } = this.props;
    const { stage } = this.state;
    if (stage === 'drawn') return children;
    return renderFailed({ isRetrying: stage === 'retrying', onRetry: () => void this.retry() });
  }
}
