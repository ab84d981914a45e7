/*
 * Shows one tank in a sheet: its latest reading, its capacity, an estimate of the days until it is
 * empty, and a chart of its week. The latest reading comes from the caller, while the week is
 * loaded here once the sheet is rendered. Both meet in the estimate, which takes the rate of fall
 * from the week and the present level from the reading. The figures don't wait for the week; only
 * the chart has a skeleton and a failure text.
 */
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import {
  KsFigure,
  KsFigures,
  KsIconButton,
  KsIconChip,
  KsLine,
  KsSectionHeader,
  KsSheet,
  KsSkeleton,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { ageText } from "@/utils/ageText";
import { fixed } from "@/utils/fixed";
import { isLive } from "@/utils/known";
import { useNow } from "@/utils/useNow";
import { CloseButton } from "@/widgets/CloseButton";
import { Loaded } from "@/widgets/page/Loaded";
import { weekBounds } from "@/widgets/trends/buckets";
import { valuesOf } from "@/widgets/trends/fetchBuckets";
import { TrendChart } from "@/widgets/trends/TrendChart";
import { serverNow } from "@/utils/serverTime";
import type { Fill } from "../live/Readings";
import { hkey, type Tank } from "../sensors/Sensor";
import { waterKeys } from "../waterKeys";
import { levelColor, sensorIcons } from "../waterLooks";
import { daysText, percentText } from "../waterWording";
import styles from "./DetailSheet.module.css";
import { levelScale } from "./LevelHistory";
import { daysToEmpty, fetchLevels } from "./levels";

/** Closes with "edit" if people want to open the editor. */
export function DetailSheet({
  layer,
  tank,
  fill,
}: {
  /**
   * The edit button closes this layer with "edit" and leaves it to whoever opened the sheet to
   * show the editor.
   */
  layer: LayerHandle<"edit">;
  tank: Tank;
  /**
   * Undefined when there is no reading to show. A reading that is no longer live still gives the
   * level and litres, but the days to empty are then worked out without a level, and so stay
   * unknown.
   */
  fill: Fill | undefined;
}) {
  const week = useLoad({
    key: [...waterKeys.week, hkey(tank)],
    // The bounds are taken inside the load, so each load covers the week up to its own moment and
    // not up to the first render.
    load: ({ client }) => fetchLevels(client, tank, weekBounds(serverNow())),
    forget: true,
  });
  const color = levelColor(tank, fill);
  // Without a reading there is no time to pass on, and an empty age leaves the separator out of
  // the subtitle too.
  const age = ageText(fill?.at, useNow());
  const line = fill ? `${percentText(fill.levelPct)} · ${fixed(fill.litres, 0)} L` : S.wtNoReading;
  return (
    <KsSheet
      {...modalOf(layer)}
      title={
        <KsLine as="span" gap={10}>
          <KsIconChip icon={sensorIcons.tank} color={color} size={36} />
          <bdi>{tank.label}</bdi>
        </KsLine>
      }
      subtitle={
        <>
          <bdi>{line}</bdi>
          {age && ` · ${age}`}
        </>
      }
      trailing={
        <>
          <KsIconButton icon={EditIcon} label={S.edit} onClick={() => layer.close("edit")} />
          <CloseButton layer={layer} />
        </>
      }
    >
      <div className={styles.figures}>
        <KsFigures plain columns={3}>
          <KsFigure label={S.wtLevel} value={percentText(fill?.levelPct)} />
          <KsFigure label={S.wtCapacity} value={fixed(tank.capacityL, 0)} unit="L" />
          <KsFigure
            label={S.wtDaysToEmpty}
            value={daysText(
              daysToEmpty(week.data?.values ?? [], fill && isLive(fill) ? fill.levelPct : undefined),
            )}
          />
        </KsFigures>
      </div>
      <KsSectionHeader title={S.wtWeekHistory} />
      <Loaded small load={week} failedTitle={S.egHistoryFailed} skeleton={<KsSkeleton height={180} />}>
        {(history) =>
          valuesOf(history.values).length > 0 ? (
            <TrendChart {...history} {...levelScale} label={S.wtWeekHistory} color={color} height={180} />
          ) : (
            <p className={styles.none}>{S.wtNoHistory}</p>
          )
        }
      </Loaded>
    </KsSheet>
  );
}
