import { Component, type ReactNode } from "react";
import { RetryOnWall } from "@/widgets/RetryOnWall";
import { Failed, Name, Tile } from "./Tile";

/** A tile that crashes takes no other with it. */
export class TileBoundary extends Component<{ name: string; children: ReactNode }> {
  override state = { isBroken: false };

  static getDerivedStateFromError = () => ({ isBroken: true });

  readonly #retry = () => this.setState({ isBroken: false });

  override render() {
    if (!this.state.isBroken) return this.props.children;
    return (
      <Tile>
        <Name>{this.props.name}</Name>
        <Failed onRetry={this.#retry} />
        <RetryOnWall onRetry={this.#retry} />
      </Tile>
    );
  }
}
