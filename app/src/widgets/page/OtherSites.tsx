/*
 * Asks for the choices by the current site's id, drops those marked as current and shows one
 * button for each of the rest. While choices are missing or no other site is left, it renders
 * nothing. While one switch runs, its button is busy and the others are disabled.
 */
import { useStore } from "zustand";
import { KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useSiteChoices, useSiteSwitch } from "@/core/site/useSiteSwitch";
import { S } from "@/generated/S";
import styles from "./OtherSites.module.css";

/** Opens the same page in another site, for a message or a link that belongs there. */
export const OtherSites = () => {
  const here = useStore(useServices().site.here);
  const others = useSiteChoices(here?.id).data?.filter(({ current }) => !current) ?? [];
  const switching = useSiteSwitch({ stay: true });
  if (others.length === 0) return null;
  return (
    <div className={styles.sites}>
      <p>{S.stMaybeElsewhere}</p>
      {others.map(({ id, name }) => (
        <KsButton
          key={id}
          look="tinted"
          busy={switching.isBusy(id)}
          disabled={switching.isBusy() && !switching.isBusy(id)}
          onClick={() => void switching.run(id)}
        >
          {S.stLookIn(name)}
        </KsButton>
      ))}
    </div>
  );
};
