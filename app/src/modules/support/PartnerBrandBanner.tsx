import PartnerIcon from "~icons/material-symbols/handshake-outline-rounded";
import { Ks, KsCard, KsIconChip } from "@/config/themes";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import styles from "./PartnerBrandBanner.module.css";
import { PartnerBrand, SupportApi } from "./SupportApi";

/** @public Names the partner who looks after the company. Empty without a partner, or if that can't be loaded. */
export const PartnerBrandBanner = () => {
  const { data: brand } = useLoad({
    key: ["support", "brand"],
    load: ({ backend }) => SupportApi.brand(backend),
    every: rarely,
    // Else it would push everything down a moment after people have opened the page.
    copy: { name: "partner", read: PartnerBrand.fromJson, atOnce: true },
  });
  if (!brand?.inherited) return null;
  return (
    <KsCard padding={12}>
      <div className={styles.banner}>
        {brand.logo ? (
          <img src={brand.logo} alt="" />
        ) : (
          <KsIconChip icon={PartnerIcon} color={Ks.palette.teal} size={36} />
        )}
        {brand.name && <p>{S.supLookedAfterBy(brand.name)}</p>}
      </div>
    </KsCard>
  );
};
