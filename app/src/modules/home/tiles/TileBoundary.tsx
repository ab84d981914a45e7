/*
 * Hands RetryBoundary a replacement tile that keeps the name, so people can tell which tile
 * failed, and passes its retry on to Failed.
 */
import type { ReactNode } from "react";
import { RetryBoundary } from "@/widgets/RetryBoundary";
import { Failed, Name, Tile } from "./Tile";

export const TileBoundary = ({ name, children }: { name: string; children: ReactNode }) => (
  <RetryBoundary
    renderInstead={(retry) => (
      <Tile>
        <Name>{name}</Name>
        <Failed onRetry={retry} />
      </Tile>
    )}
  >
    {children}
  </RetryBoundary>
);
