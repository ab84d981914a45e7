/*
 * Shows one insight as a card with severity, source, age, title and optional detail. It keeps no
 * state: the button only calls onAck, and the parent decides what becomes of the insight.
 */
import CheckIcon from "~icons/material-symbols/check-circle-outline-rounded";
import { KsButton, KsCard, KsParts, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import styles from "./insights.module.css";
import type { Insight } from "./InsightsApi";
import { severityLook, whenText } from "./insightsWording";

export const InsightCard = ({ insight, onAck }: { insight: Insight; onAck: () => void }) => {
  // Either of deviceName and key can be undefined. Filtering before joining leaves the dot out
  // unless both are there, so a key alone is shown without a separator.
  const { severity, deviceName, key, createdAt, title, detail } = insight;
  // useTimeText is a hook although it is called within the JSX. It must stay outside conditions
  // such as the one around detail, or the order of hooks would change between renders.
  return (
    <article aria-label={title}>
      <KsCard className={styles.card}>
        <div className={styles.head}>
          <KsStatusPill {...severityLook(severity)} />
          <p className={`${styles.words} ${styles.small}`}>
            <bdi>
              <KsParts text={[deviceName, key].filter(Boolean).join(" · ")} />
            </bdi>
          </p>
          <p className={styles.small}>{useTimeText((now) => whenText(createdAt, now))}</p>
        </div>
        <h2 className={styles.title}>
          <bdi>{title}</bdi>
        </h2>
        {detail && (
          <p className={styles.line}>
            <bdi>{detail}</bdi>
          </p>
        )}
        <div className={styles.buttons}>
          <KsButton look="tinted" icon={CheckIcon} onClick={onAck}>
            {S.igAck}
          </KsButton>
        </div>
      </KsCard>
    </article>
  );
};
