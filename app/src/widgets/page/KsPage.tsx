import { use, type ComponentProps, type ReactNode } from "react";
import { KsGradientHeader } from "@/config/themes";
import { DetailPane } from "@/config/themes/bars/useBack";
import { PageLoads } from "@/core/data/PageLoads";
import { AgeIsTold, NotLiveNote } from "../NotLiveNote";
import { PullToRefresh } from "../PullToRefresh";
import styles from "./KsPage.module.css";
import { Loaded, type LoadedProps } from "./Loaded";

type Header = ComponentProps<typeof KsGradientHeader>;

interface Body {
  /** Above what loads, and there in every state: a search field, filters. */
  top?: ReactNode;
  /** A KsFab. */
  fab?: ReactNode;
  /** For grids and tables. Else the page is a column to read, 640 pixels at most. */
  wide?: boolean;
  /** What a pull does, where that isn't just to reload. */
  onRefresh?: () => Promise<unknown>;
}

type Content<T> = LoadedProps<T> | { load?: undefined; children: ReactNode; live?: boolean };

interface Frame extends Omit<Header, "trailing"> {
  /** Icon buttons at the end of the header. */
  actions?: ReactNode;
}

/**
 * A page: its header over a column of parts. With a `load` it shows placeholders, the failure with "Try again",
 * `empty`, or its children with their age, and can be pulled to load again.
 */
export const KsPage = <T,>(props: Frame & Body & Content<T>) => {
  const { title, subtitle, actions, bottom, gradient, glow, showBack = true, onBack } = props;
  // No words will come into the line that was kept free for them.
  const hasFailed = props.load?.error !== undefined && props.load.data === undefined;
  // Beside a list, that is the main thing.
  const Main = use(DetailPane) ? "div" : "main";
  return (
    <>
      <KsGradientHeader
        {...{ title, bottom, gradient, glow, showBack, onBack }}
        subtitle={subtitle || !hasFailed ? subtitle : undefined}
        trailing={actions}
      />
      <Main>
        <PageBody {...props} />
      </Main>
    </>
  );
};

/** For parts that load by themselves. */
const WithAge = ({ live, children }: { live?: boolean; children: ReactNode }) => {
  const isTold = use(AgeIsTold);
  const isGathered = use(PageLoads) !== undefined;
  return (
    <>
      <NotLiveNote live={live} />
      <AgeIsTold value={isTold || isGathered}>{children}</AgeIsTold>
    </>
  );
};

/** The same without a header: for a tab, a pane, or a page under a `KsAppBar`. */
export const PageBody = <T,>(props: Body & Content<T>) => {
  const { top, fab, wide, onRefresh = props.load?.reload } = props;
  // The page's note speaks for these parts, too.
  const isTold = use(PageLoads) !== undefined;
  const column = (
    <div className={styles.column} data-wide={wide || undefined}>
      <AgeIsTold value={isTold}>{top}</AgeIsTold>
      {props.load ? <Loaded {...props} /> : <WithAge {...props} />}
    </div>
  );
  return (
    <>
      {onRefresh ? <PullToRefresh onRefresh={onRefresh}>{column}</PullToRefresh> : column}
      {fab && (
        <div className={styles.fab} data-wide={wide || undefined}>
          {fab}
        </div>
      )}
    </>
  );
};
