/*
 * Draws the events of one day as a timeline: `foldRepeats` groups them, and a run of repeats stays
 * one row until its id is in `unfolded`.
 */
import { KsTimeline } from "@/config/themes";
import { feedItemId, type FeedItem } from "./FeedItem";
import { FeedRow, FoldedRow } from "./FeedRow";
import { foldRepeats } from "./foldRepeats";

interface Props {
  items: readonly FeedItem[];
  /** The unfolded runs of repeats, each by the id of its newest event. */
  unfolded: ReadonlySet<string>;
  onUnfold: (id: string) => void;
}

export const FeedDay = ({ items, unfolded, onUnfold }: Props) => (
  <KsTimeline>
    {foldRepeats(items).flatMap((entry) => {
      // The newest event names the run, so a newer repeat on top changes the id and folds the run
      // again.
      const id = feedItemId(entry[0]);
      return entry.length > 1 && !unfolded.has(id) ? (
        <FoldedRow key={id} entry={entry} onTap={() => onUnfold(id)} />
      ) : (
        entry.map((item) => <FeedRow key={feedItemId(item)} item={item} />)
      );
    })}
  </KsTimeline>
);
