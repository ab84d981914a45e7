import { Component, type ReactNode } from "react";
import BrokenIcon from "~icons/material-symbols/error-outline-rounded";
import { S } from "@/generated/S";
import { RetryOnWall } from "@/widgets/RetryOnWall";
import type { AppWidget } from "../design/AppWidget";
import { TileNotice } from "./frame/TileNotice";

interface Props {
  widget: AppWidget;
  children: ReactNode;
}

interface State {
  isBroken: boolean;
  widget?: AppWidget;
}

/** Stands in for a tile that crashed or whose code didn't come. A changed widget gets a new try. */
export class TileBoundary extends Component<Props, State> {
  override state: State = { isBroken: false };

  static getDerivedStateFromError = () => ({ isBroken: true });

  static getDerivedStateFromProps = ({ widget }: Props, state: State) =>
    widget === state.widget ? null : { widget, isBroken: false };

  readonly #retry = () => this.setState({ isBroken: false });

  override render() {
    const { widget, children } = this.props;
    if (!this.state.isBroken) return children;
    return (
      <>
        <RetryOnWall onRetry={this.#retry} />
        <TileNotice
          icon={BrokenIcon}
          title={widget.style.label ?? widget.bind.deviceName}
          text={S.somethingWentWrong}
          action={S.tryAgain}
          onTap={this.#retry}
        />
      </>
    );
  }
}
