/*
 * Lists the devices of a report on unusual use, up to a given number of rows, and offers a button
 * for the rest. The wording of each row comes from `unusualWords`, and a tap on it opens the
 * control page of that device. The card loads nothing and shows the items in the order of the
 * report.
 */
import RisingIcon from "~icons/material-symbols/trending-up-rounded";
import { Ks, KsAppearIn, KsButton, KsCard, KsListTile } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { CardHead } from "@/widgets/CardHead";
import type { UnusualReport } from "./fetchUnusualUse";
import styles from "./UnusualUseCard.module.css";
import { unusualWords } from "./unusualWording";

interface Props {
  report: UnusualReport | undefined;
  /**
   * Rows beyond this are only counted, in the label of the button.
   */
  maxRows: number;
  /** Leads to the rest of them. */
  onMore?: (() => void) | undefined;
}

/** @public Renders nothing while no device uses unusually much. */
export function UnusualUseCard({ report, maxRows, onMore }: Props) {
  // Covers both a report that has not arrived and one without items.
  if (!report?.items.length) return null;
  // Zero or negative when everything fits, and then no button is drawn. With 8 items and 5 rows it
  // is 3. Without `onMore` the button still tells the number, but is disabled.
  const more = report.items.length - maxRows;
  return (
    <KsAppearIn>
      <KsCard padding={0} className={styles.card}>
        <div className={styles.head}>
          <CardHead icon={RisingIcon} color={Ks.ink(Ks.palette.warning)} title={S.uuTitle} />
        </div>
        {report.items.slice(0, maxRows).map((use) => {
          // This `name` already has the device id in place of a missing one, so the title and the
          // path get the same text.
          const { name, verdict, detail, cost } = unusualWords(use, report.currency);
          return (
            <KsListTile
              key={use.deviceId}
              opens
              title={name}
              subtitle={
                <>
                  <span className={styles.verdict}>{verdict}</span>
                  <span className={styles.figures}>
                    <bdi>{detail}</bdi> {cost && <bdi>{cost}</bdi>}
                  </span>
                </>
              }
              onTap={() => navigateTo(pathTo("/devices/device/:id/control", { id: use.deviceId, name }))}
            />
          );
        })}
        {more > 0 && (
          <KsButton look="text" disabled={!onMore} onClick={onMore}>
            {S.uuMoreCount(more)}
          </KsButton>
        )}
      </KsCard>
    </KsAppearIn>
  );
}
