import { Component, type ReactNode } from "react";
import { RetryOnWall } from "./RetryOnWall";

interface Props {
  /** What is shown. If it changes, there is a new try. */
  of?: unknown;
  /** Replaces a view that crashed, or whose code failed to load. */
  renderInstead: (retry: () => void) => ReactNode;
  children: ReactNode;
}

interface State {
  isBroken: boolean;
  of?: unknown;
}

/** A view that crashes doesn't affect others, and can be tried again. */
export class RetryBoundary extends Component<Props, State> {
  override state: State = { isBroken: false };

  static getDerivedStateFromError = () => ({ isBroken: true });

  static getDerivedStateFromProps = ({ of }: Props, state: State) =>
    of === state.of ? null : { of, isBroken: false };

  readonly #retry = () => this.setState({ isBroken: false });

  override render() {
    if (!this.state.isBroken) return this.props.children;
    return (
      <>
        <RetryOnWall onRetry={this.#retry} />
        {this.props.renderInstead(this.#retry)}
      </>
    );
  }
}
