import { Component, type ReactNode } from "react";
import { Failed, Name, Tile } from "./Tile";

/** A tile that crashes takes no other with it. */
export class TileBoundary extends Component<{ name: string; children: ReactNode }> {
  override state = { isBroken: false };

  static getDerivedStateFromError = () => ({ isBroken: true });

  override render() {
    if (!this.state.isBroken) return this.props.children;
    return (
      <Tile>
        <Name>{this.props.name}</Name>
        <Failed onRetry={() => this.setState({ isBroken: false })} />
      </Tile>
    );
  }
}
