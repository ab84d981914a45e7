import { use, type ComponentProps, type ReactNode } from "react";
import { useInRouterContext, useLocation } from "react-router";
import { KsGradientHeader, KsNote } from "@/config/themes";
import { DetailPane } from "@/config/themes/bars/useBack";
import { Above, useHasNotHeard } from "@/core/data/pageAge";
import { S } from "@/generated/S";
import type { Said } from "@/utils/services/notifications/PhoneMessages";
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

interface Frame<T> extends Omit<Header, "trailing" | "subtitle"> {
  /** A function gets the loaded data; until then the subtitle is "Loading". */
  subtitle?: Header["subtitle"] | ((data: T) => Header["subtitle"]);
  /** Icon buttons at the end of the header. */
  actions?: ReactNode;
}

/**
 * A page: its header over a column of parts. With a `load` it shows placeholders, the failure with "Try again",
 * `empty`, or its children with their age, and can be pulled to load again.
 */
export const KsPage = <T,>(props: Frame<T> & Body & Content<T>) => {
  const { title, subtitle: say, actions, bottom, gradient, glow, showBack = true, onBack, load } = props;
  const waiting = load?.error === undefined ? S.alLoading : "";
  const subtitle = typeof say !== "function" ? say : load?.data === undefined ? waiting : say(load.data);
  // The line that was reserved for the subtitle isn't needed.
  const hasFailed = load?.error !== undefined && load.data === undefined;
  // Next to a list, the list is the main element.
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
  // Pages that an account has to complete first are shown above all others, and have no address.
  const hasAddress = useInRouterContext();
  const column = (
    <div className={styles.column} data-wide={wide || undefined}>
      {hasAddress && <SaidNote load={props.load} />}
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

/** The message that people have tapped to come here, until the page itself has loaded. */
const SaidNote = ({ load }: Pick<LoadedProps<unknown>, "load"> | { load: undefined }) => {
  const { said } = (useLocation().state ?? {}) as { said?: Said };
  // The thing may not exist in the current site.
  const isMissing = load?.data === undefined && load?.error !== undefined;
  return said && <Unheard {...said} isMissing={isMissing} />;
};

const Unheard = ({ title, text, at, isMissing }: Said & { isMissing: boolean }) => {
  const isNews = useHasNotHeard(at);
  return (isNews || isMissing) && <KsNote boxed text={`${title}\n${text}`} />;
};
