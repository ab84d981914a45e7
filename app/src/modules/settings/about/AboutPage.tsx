/*
 * Shows the app's version and the facts that support may ask for, and leads to the store, the
 * privacy page and the licences. One list of details feeds both the rows and the text to copy, so
 * a detail added there appears in both. UpdateRow does the checking for updates but leaves opening
 * the store to toStore, which the rating row uses too.
 */
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import LicenceIcon from "~icons/material-symbols/description-outline-rounded";
import PrivacyIcon from "~icons/material-symbols/shield-outline";
import StarIcon from "~icons/material-symbols/star-outline-rounded";
import { CubeMark, Ks, ksCopy, KsGroup, KsRow, KsValueRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { openInStore } from "@/utils/openOutside";
import { phoneModel } from "@/platform/phoneModel";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import styles from "./about.module.css";
import { showLicences } from "./LicenceList";
import { UpdateRow } from "./UpdateRow";

export function AboutPage() {
  const { client, deviceInfo, update } = useServices();
  // The model is read asynchronously. The page doesn't wait for it, so the ellipsis shows until
  // then and also ends up in a text that is copied that early.
  const phone = useLoad({ key: ["phoneModel"], load: phoneModel }).data ?? "…";
  const version = S.appUpVersion(deviceInfo.version, deviceInfo.build);
  // The labels are the React keys of the rows, so no two may be equal.
  const details = [
    { label: S.appUpServer, value: client.serverAddress },
    { label: S.appUpPhone, value: phone },
    { label: S.appUpAppId, value: deviceInfo.packageName },
  ];
  // The first line holds the name and version, followed by a line for each detail: a label Server
  // with the value host becomes "Server: host". The lines are joined only when people copy them.
  const forSupport = [`KESTRIN ${version}`, ...details.map(({ label, value }) => `${label}: ${value}`)];
  const toStore = () => {
    // The release is read at the tap, not when the page renders, so a link that a check has found
    // in the meantime is used. The default, built from the app's own package name, applies only if
    // storeLink is undefined.
    const { storeLink = `market://details?id=${deviceInfo.packageName}` } = update.state.getState().release;
    void openInStore(storeLink);
  };

  return (
    <KsPage title={S.appUpAbout}>
      <div className={styles.brand}>
        <svg viewBox="0 0 48 48" aria-hidden>
          <CubeMark />
        </svg>
        <h2>KESTRIN</h2>
        <p>{version}</p>
      </div>
      <KsGroup>
        <UpdateRow onUpdate={toStore} />
      </KsGroup>
      <KsGroup>
        {details.map((detail) => (
          <KsValueRow key={detail.label} {...detail} />
        ))}
        <KsRow
          icon={CopyIcon}
          title={S.appUpCopyDetails}
          subtitle={S.appUpCopyDetailsHint}
          opens={false}
          onTap={() => void ksCopy(forSupport.join("\n"))}
        />
      </KsGroup>
      <KsGroup>
        <KsRow
          icon={StarIcon}
          tint={Ks.palette.warning}
          title={S.appUpRate}
          subtitle={S.appUpRateHint}
          onTap={toStore}
        />
        <KsRow
          icon={PrivacyIcon}
          tint={Ks.palette.teal}
          title={S.ksPrivacy}
          onTap={() => navigateTo("/privacy")}
        />
        <KsRow icon={LicenceIcon} tint={Ks.palette.violet} title={S.appUpLicences} onTap={showLicences} />
      </KsGroup>
    </KsPage>
  );
}
