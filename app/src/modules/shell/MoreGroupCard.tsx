import { useNavigate } from "react-router";
import { KsCard, KsIconChip, KsListTile, KsSectionHeader } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { openInBrowser } from "@/platform/browser";
import type { MoreEntry, MoreGroup } from "./moreEntries";
import styles from "./MorePage.module.css";

export const MoreGroupCard = ({ title, color, entries }: MoreGroup) => {
  const navigate = useNavigate();
  const services = useServices();
  const open = (target: MoreEntry["opens"]) => {
    if (typeof target === "function") void target(services);
    else if (target.startsWith("/")) void navigate(target);
    else void openInBrowser(target);
  };
  return (
    <section className={styles.group}>
      <KsSectionHeader title={title()} />
      <KsCard padding={0}>
        {entries.map(({ title, icon, opens }) => (
          <KsListTile
            key={title()}
            dense
            opens
            leading={<KsIconChip icon={icon} color={color} size={36} />}
            title={title()}
            onTap={() => open(opens)}
          />
        ))}
      </KsCard>
    </section>
  );
};
