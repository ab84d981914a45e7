/*
 * Draws one entry of the company's log as a card: an icon for its category, who did what, then the
 * details, the reason and the time. The first two optional parts are left out when the entry has
 * none. The item arrives with its defaults already filled in, so the card only chooses looks and
 * wording.
 */
import DashboardsIcon from "~icons/material-symbols/dashboard-outline-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import DevicesIcon from "~icons/material-symbols/memory-outline-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import DataIcon from "~icons/material-symbols/storage-rounded";
import AccessIcon from "~icons/material-symbols/tune-rounded";
import PlanIcon from "~icons/material-symbols/workspace-premium-outline-rounded";
import { Ks, KsCard, KsIconChip, KsLine } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import styles from "./ActivityCard.module.css";
import type { ActivityItem } from "./ActivityItem";

const { accent, violet, teal, warning } = Ks.palette;

/**
 * A category without an entry here, such as the "other" that ActivityItem fills in, gets the
 * history icon in the accent colour. Being a Map, it finds only these keys and no inherited
 * property names.
 */
const looks = new Map([
  ["people", { icon: PeopleIcon, color: accent }],
  ["access", { icon: AccessIcon, color: violet }],
  ["devices", { icon: DevicesIcon, color: teal }],
  ["dashboards", { icon: DashboardsIcon, color: teal }],
  ["data", { icon: DataIcon, color: warning }],
  ["plan", { icon: PlanIcon, color: warning }],
  ["settings", { icon: SettingsIcon, color: violet }],
]);

/**
 * The details are joined by newlines inside one paragraph, so they stand on separate lines only if
 * the details style preserves line breaks. The bdi elements keep names and texts of either writing
 * direction from reordering what surrounds them.
 */
export const ActivityCard = ({ item }: { item: ActivityItem }) => (
  <KsCard padding={14}>
    <KsLine as="article" gap={12} align="start">
      <KsIconChip size={36} {...(looks.get(item.category) ?? { icon: HistoryIcon, color: accent })} />
      <div className={styles.texts}>
        <p className={styles.summary}>
          <bdi>
            <strong>{item.you ? S.hlpYou : item.actorName}</strong> {item.summary}
          </bdi>
        </p>
        {item.details.length > 0 && (
          <p className={styles.details}>{item.details.map((detail) => `• ${detail}`).join("\n")}</p>
        )}
        {item.reason && (
          <i>
            <bdi>“{item.reason}”</bdi>
          </i>
        )}
        <time>{dateText(item.at, "time")}</time>
      </div>
    </KsLine>
  </KsCard>
);
