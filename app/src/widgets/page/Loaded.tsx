import { use, type ReactElement, type ReactNode } from "react";
import { KsSkeletonPage, type KsSkeletonKind } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { Above } from "@/core/data/pageAge";
import { S } from "@/generated/S";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { LastKnownNote } from "../LastKnownNote";
import { NotLiveNote } from "../NotLiveNote";
import { LoadFailed } from "./LoadFailed";

export interface LoadedProps<T> {
  load: Load<T>;
  children: (data: T) => ReactNode;
  /** The shape of the content, or own placeholders. */
  skeleton?: KsSkeletonKind | ReactElement | null;
  /** What could not be loaded. */
  failedTitle?: string | undefined;
  why?: Why | undefined;
  /** For a refusal that isn't a failure, because a retry makes no sense: what to show instead. */
  instead?: ((error: unknown) => ReactNode) | undefined;
  /** Shown for a list without entries. */
  empty?: ReactNode;
  /** Its values update by themselves while there is a connection. */
  live?: boolean;
}

interface Props<T> extends Omit<LoadedProps<T>, "children"> {
  /** Without them, only problems are shown. */
  children?: LoadedProps<T>["children"];
  small?: boolean;
}

/** The result of a load, or what replaces it. `small` is for a tile, a card or a section among others. */
export const Loaded = <T,>(props: Props<T>) => {
  const {
    load,
    children,
    skeleton = children ? "list" : null,
    failedTitle,
    why = S.cmSomethingWrong,
    empty,
    live,
    small = false,
  } = props;
  const { data, error, lastKnown, reload } = load;
  const above = use(Above);
  const isEmpty = Array.isArray(data) && data.length === 0;

  // An old empty list must not look as if there was nothing now.
  if (error !== undefined && (data === undefined || (isEmpty && empty !== undefined)))
    return (
      props.instead?.(error) || <LoadFailed title={failedTitle} {...{ error, why, small }} onRetry={reload} />
    );
  if (data === undefined)
    return typeof skeleton === "string" ? (
      <KsSkeletonPage kind={skeleton} {...(small && { count: 2 })} />
    ) : (
      skeleton
    );
  // If a part gets no answer, the page reports that together with all others.
  const tells = !small && above === "untold";
  const told = tells ? "told" : above;
  const isTold = told === "told" || told === "old";
  return (
    <>
      {lastKnown !== undefined && !(isTold && isUnanswered(error)) ? (
        <LastKnownNote
          time={lastKnown}
          why={isUnanswered(error) ? undefined : sayWhy(error, why)}
          onRetry={reload}
        />
      ) : (
        tells && <NotLiveNote live={live} />
      )}
      <Above value={lastKnown === undefined ? told : "old"}>
        {isEmpty && empty !== undefined ? empty : children?.(data)}
      </Above>
    </>
  );
};
