/*
 * Confines a crash to the tile that it happened in: a notice under the tile's label, or its
 * device's name if it has none, replaces the content and offers to try again.
 */
import type { ReactNode } from "react";
import BrokenIcon from "~icons/material-symbols/error-outline-rounded";
import { S } from "@/generated/S";
import { RetryBoundary } from "@/widgets/RetryBoundary";
import type { AppWidget } from "../design/AppWidget";
import { TileNotice } from "./frame/TileNotice";

export const TileBoundary = ({ widget, children }: { widget: AppWidget; children: ReactNode }) => (
  <RetryBoundary
    of={widget}
    renderInstead={(retry) => (
      <TileNotice
        icon={BrokenIcon}
        title={widget.style.label ?? widget.bind.deviceName}
        text={S.somethingWentWrong}
        onRetry={retry}
      />
    )}
  >
    {children}
  </RetryBoundary>
);
