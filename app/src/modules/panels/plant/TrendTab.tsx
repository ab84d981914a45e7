/*
 * Compares the trends of up to four tags over a chosen span, each in a card of its own. The picked
 * tags and the span form the key of one repeating load, which fetches all the trends together. The
 * latest result is kept beside the load, and what it holds is matched against the current choice
 * before anything is drawn.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import { Ks, KsChip, KsChoiceChips, KsLine, KsSkeletonList } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { pickOne } from "@/widgets/pick/PickSheet";
import { serverNow } from "@/utils/serverTime";
import styles from "./plant.module.css";
import type { PlantApi } from "./PlantApi";
import { tagOf, type PlantConfig } from "./plantRecords";
import { plantReason } from "./plantWording";
import { TrendCard } from "./TrendCard";

const hour = 3_600_000;
const { accent, teal, violet, success } = Ks.palette;
/** Their number also limits how many tags can be picked. */
const colors = [accent, teal, violet, success];

/**
 * A function, so that the labels are read again on each render and not once when the module loads.
 */
const spans = () => [
  { value: hour, label: S.ptSpan1h },
  { value: 8 * hour, label: S.ptSpan8h },
  { value: 24 * hour, label: S.ptSpan24h },
  { value: 7 * 24 * hour, label: S.ptSpan7d },
  { value: 30 * 24 * hour, label: S.ptSpan30d },
];

/**
 * Loads again every 15 seconds for the one-hour span and every minute for longer ones. The
 * returned series leave out tags without a trend.
 */
const useTrends = (api: PlantApi, picked: readonly string[], span: number) => {
  const load = useLoad({
    key: api.key("trend", span, picked),
    enabled: picked.length > 0,
    every: span <= hour ? 15_000 : 60_000,
    forget: true,
    async load() {
      // Read once for all tags, so that their charts cover exactly the same time. The calls run
      // side by side, and if one fails the whole load fails.
      const to = serverNow();
      const from = to - span;
      const all = await Promise.all(picked.map(async (id) => ({ id, trend: await api.trend(id, from, to) })));
      return { from, to, all };
    },
  });
  // Keeps the last data, so that the other charts stay while a tag is added or removed.
  const [last, setLast] = useState(load.data);
  // Setting state during rendering makes React render again at once. The comparison stops this
  // from repeating, because the two are equal the next time.
  if (load.data && load.data !== last) setLast(load.data);
  const { from = 0, to = 0, all = [] } = last ?? {};
  // Kept data is used only if it covers the chosen span. After a change from 1 to 8 hours it still
  // covers 3,600,000 ms instead of 28,800,000, so the charts go until new data arrives. Before the
  // first load both ends are 0, which matches no span. Tags removed since the load are dropped.
  const series =
    to - from === span ? all.flatMap(({ id, trend }) => (trend && picked.includes(id) ? [trend] : [])) : [];
  return { ...load, from, to, series };
};

export const TrendTab = ({ api, config }: { api: PlantApi; config: PlantConfig }) => {
  // A chart needs recorded numbers, so tags without history and digital ones can't be picked.
  const recorded = config.tags.filter(({ history, digital }) => history && !digital);
  // The first two recorded tags are the choice at the start; later changes to the config don't
  // alter it.
  const [picked, setPicked] = useState(() => recorded.slice(0, 2).map(({ id }) => id));
  const [span, setSpan] = useState(hour);
  const { data, error, reload, from, to, series } = useTrends(api, picked, span);
  if (recorded.length === 0) return <p className={styles.nothing}>{S.ptNoRecorded}</p>;

  // Offers the tags that aren't picked yet. The new one is added to the picks as they are when the
  // sheet closes, not as they were when it opened, and closing it without a choice changes
  // nothing.
  const add = async () => {
    const choices = recorded
      .filter(({ id }) => !picked.includes(id))
      .map(({ id, label, units }) => ({ id, name: label, detail: units ? `${id} · ${units}` : id }));
    const choice = await pickOne({ title: S.ptAddToTrend, searchLabel: S.ptSearch, choices });
    if (choice) setPicked((ids) => [...ids, choice.id]);
  };

  // Choosing the current span again reloads, as setting the same state would do nothing. The chip
  // for adding disappears at four tags, so each card finds a color at its place. Colors follow the
  // order of the series: if the first tag is removed, the second takes over its color.
  return (
    <>
      <KsChoiceChips<number>
        label={S.ptTrend}
        options={spans()}
        value={span}
        onChange={(next) => (next === span ? void reload() : setSpan(next))}
      />
      <KsLine gap={6} wrap>
        {picked.map((id) => {
          const label = tagOf(config, id)?.label ?? id;
          return (
            <KsChip
              key={id}
              removeLabel={S.ptRemoveFromTrend(label)}
              onRemove={() => setPicked(picked.filter((other) => other !== id))}
            >
              {label}
            </KsChip>
          );
        })}
        {picked.length < colors.length && (
          <KsChip icon={AddIcon} onTap={() => void add()}>
            {S.ptAddToTrend}
          </KsChip>
        )}
      </KsLine>
      {picked.length === 0 && <p className={styles.nothing}>{S.ptPickTrend}</p>}
      {error !== undefined && <LoadFailed small message={plantReason(error)} onRetry={reload} />}
      {picked.length > 0 && !data && error === undefined && series.length === 0 && (
        <KsSkeletonList count={6} />
      )}
      <div className={styles.cards}>
        {series.map((trend, place) => (
          <TrendCard
            key={trend.tag}
            {...{ trend, from, to }}
            tag={tagOf(config, trend.tag)}
            color={colors[place]!}
          />
        ))}
      </div>
    </>
  );
};
