/*
 * Draws the log of a channel as a tile: a head with a count and buttons, a filter row that opens
 * on demand, a notice when the history could not be read, and the list of lines. `useLog` supplies
 * the lines and owns pausing and clearing, while the filter and the choice to follow are state of
 * this component. Lines pass through `shownLines` on each change, and the count, the list and the
 * copy button all take that result, so a copy holds just the lines that pass the filter.
 */
import { useCallback, useMemo, useState } from "react";
import ClearIcon from "~icons/material-symbols/delete-outline-rounded";
import PauseIcon from "~icons/material-symbols/pause-rounded";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import SearchIcon from "~icons/material-symbols/search-rounded";
import LogIcon from "~icons/material-symbols/subject-rounded";
import FollowIcon from "~icons/material-symbols/vertical-align-bottom-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { isoTime } from "@/utils/format";
import { RetryButton } from "@/widgets/page/RetryButton";
import { logLevelColors } from "../../math/bands";
import { AppCopyButton } from "../frame/AppCopyButton";
import { AppSurface } from "../frame/AppTile";
import { TileButton, TileHead, TileSay } from "../frame/TileHead";
import { LineList } from "../text/LineList";
import { textTitleOf } from "../text/textWording";
import type { TileProps } from "../TileProps";
import styles from "./AppLogTile.module.css";
import type { LogLine } from "./LogBook";
import { LogFilterRow } from "./LogFilterRow";
import { isFiltering, logAsText, noFilter, shownLines } from "./logWording";
import { useLog } from "./useLog";

/** Set once for all lines, because the engine can share the styles of elements without inline styles. */
const inks = Object.fromEntries(
  Object.entries(logLevelColors).map(([level, color]) => [`--${level}`, Ks.ink(color)]),
);

/**
 * The key set by `AppLogTile` remounts this for another channel, so the filter, the pause and the
 * choice to follow start afresh along with the lines.
 */
const Log = ({ widget, live }: TileProps) => {
  const { lines, isHurried, history, isPaused, setPaused, clear } = useLog(widget, live);
  const [follows, setFollows] = useState(true);
  // Closing the row leaves its filter in force. The search button therefore stays marked while
  // `isFiltering` holds, or lines would be missing without a visible reason.
  const [isFilterOpen, setFilterOpen] = useState(false);
  const [filter, setFilter] = useState(noFilter);
  // Opening the row or turning following on and off renders again without another search through
  // the lines.
  const shown = useMemo(() => shownLines(lines, filter), [lines, filter]);

  // A missing option means times are shown and lines are not wrapped: only an exact `false` or
  // `true` changes that.
  const [withTimes, wraps] = [widget.opts["showTs"] !== false, widget.opts["wrap"] === true];
  // Without wrapping, each line break and the blanks around it become one space, so "a\n  b" is
  // drawn as "a b". The callback changes only with the two options, so new lines don't give the
  // list a new `draw`.
  const draw = useCallback(
    ({ id, ts, text, level }: LogLine) => (
      <div
        key={id}
        className={wraps ? styles.wrapped : styles.line}
        data-level={level}
        data-timed={withTimes || undefined}
      >
        {withTimes && <time>{`${isoTime(ts)}  `}</time>}
        {wraps ? text : text.replaceAll(/\s*\n\s*/g, " ")}
      </div>
    ),
    [withTimes, wraps],
  );

  const title = textTitleOf(widget);
  // With 12 lines held and none passing the filter, the list says that nothing matches. With none
  // held, it says that it waits. A widget without a channel gets its own hint further down, before
  // either of these.
  const whyEmpty = lines.length > 0 ? S.avNoLinesMatch : S.avWaitingLog;
  return (
    <AppSurface className={styles.tile}>
      <TileHead title={title}>
        <span className={styles.count}>
          {shown.length === lines.length ? lines.length : S.avLinesShown(shown.length, lines.length)}
        </span>
        <TileButton
          icon={SearchIcon}
          label={S.avFilterLines}
          aria-expanded={isFilterOpen}
          data-active={isFilterOpen || isFiltering(filter) || undefined}
          onClick={() => setFilterOpen(!isFilterOpen)}
        />
        <TileButton
          icon={isPaused ? PlayIcon : PauseIcon}
          label={isPaused ? S.avResume : S.avPause}
          data-active={isPaused || undefined}
          onClick={() => setPaused(!isPaused)}
        />
        <TileButton
          icon={FollowIcon}
          label={S.avFollowLines}
          aria-pressed={follows}
          onClick={() => setFollows(!follows)}
        />
        <AppCopyButton text={() => logAsText(shown, withTimes)} label={S.avCopyLog} />
        <TileButton icon={ClearIcon} label={S.avClearView} disabled={lines.length === 0} onClick={clear} />
      </TileHead>
      {isFilterOpen && <LogFilterRow filter={filter} onChange={setFilter} />}
      {history.error !== undefined && (
        <div role="alert" className={styles.failed} data-load-failed>
          {S.avHistoryFailed}
          <RetryButton onRetry={history.reload} />
        </div>
      )}
      <LineList
        lines={shown}
        draw={draw}
        label={title}
        follows={follows}
        isHurried={isHurried && !isPaused}
        style={inks}
      >
        <TileSay icon={LogIcon}>{widget.bind.channel === undefined ? S.avBindText : whyEmpty}</TileSay>
      </LineList>
    </AppSurface>
  );
};

/** Keyed by channel, so that the lines of one never show among those of another. */
export const AppLogTile = (props: TileProps) => <Log key={props.widget.bind.key} {...props} />;
