import { KsCard, KsIconChip, KsListTile, KsSectionHeader } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import type { MoreEntry, MoreGroup } from "./moreEntries";
import styles from "./MorePage.module.css";

export const MoreGroupCard = ({ title, color, entries }: MoreGroup) => {
  const services = useServices();
  const open = (target: MoreEntry["opens"]) => {
    if (typeof target === "function") void target(services);
    else navigateTo(target);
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
