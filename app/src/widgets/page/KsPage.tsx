import { use, type ComponentProps, type ReactNode } from "react";
import { KsGradientHeader } from "@/config/themes";
import { DetailPane } from "@/config/themes/bars/useBack";
import { Above } from "@/core/data/pageAge";
import { NotLiveNote } from "../NotLiveNote";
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

/** The same without a header: for a tab, a pane, or a page under a `KsAppBar`. */
export const PageBody = <T,>(props: Body & Content<T>) => {
  const { top, fab, wide, onRefresh = props.load?.reload } = props;
  const above = use(Above);
  // The page's note speaks for all parts, also for those that load by themselves.
  const told = above === "untold" ? "told" : above;
  const column = (
    <div className={styles.column} data-wide={wide || undefined}>
      <Above value={told}>{top}</Above>
      {props.load ? (
        <Loaded {...props} />
      ) : (
        <>
          <NotLiveNote live={props.live} />
          <Above value={told}>{props.children}</Above>
        </>
      )}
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
