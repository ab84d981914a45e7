/*
 * Shows the bridge's settings, pairing state and pairing code. Edits go through `bridge.set` into
 * the page's draft and reach the device when the form is saved, whereas unpairing calls the device
 * directly from its button. Wording and pairing state are worked out from the same draft values,
 * and the setup code field is there only for a bridge that isn't Matter.
 */
import UnpairIcon from "~icons/material-symbols/link-off-rounded";
import PhoneIcon from "~icons/material-symbols/mobile-outline";
import { KsButton, ksConfirm, KsCopyButton, KsStatusPill } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgSwitch, CfgText } from "../fields/fields";
import type { Settings } from "../fields/Settings";
import { whyNotSaved } from "../frame/configWording";
import { useConfigRpc } from "../frame/useConfigDevice";
import { cfgStr } from "../frame/values";
import styles from "./FabricCard.module.css";
import { fabricWords, isMatter, pairingState } from "./fabricWording";
import { HomekitApi } from "./HomekitApi";

export function FabricCard({ bridge }: { bridge: Settings }) {
  const rpc = useConfigRpc();
  const words = fabricWords(bridge.values);
  // Only displayed: `HomekitApi.write` doesn't send this key. A missing code becomes an empty
  // text, which hides the whole figure.
  const code = cfgStr(bridge.values["homekit_active_pin"]);
  // `HomekitApi.unpair` doesn't check the reply's status, so only a call that itself fails leads
  // to `failed`.
  const unpair = useAction({
    confirm: () => ksConfirm({ ...words.question, confirmLabel: S.dhkUnpair, danger: true }),
    run: () => HomekitApi.unpair(rpc),
    done: S.dhkUnpairing,
    // This sentence also covers a device that is away; a refusal without a reason still gets the
    // default `S.dcRefused`.
    failed: (error) => whyNotSaved(error, { failed: S.dhkUnreachable }),
  });
  return (
    <ConfigCard
      title={words.name}
      icon={PhoneIcon}
      trailing={<KsStatusPill dot {...pairingState(bridge.values)} />}
    >
      <CfgSwitch of={bridge} name="homekit_enable" label={S.dhkEnable(words.name)} />
      <CfgText of={bridge} name="homekit_name" label={S.dhkAccessoryName} maxLength={31} />
      {!isMatter(bridge.values) && (
        <CfgText
          exact
          of={bridge}
          name="homekit_setup_code"
          label={S.dhkSetupCode}
          placeholder="123-45-678"
          maxLength={10}
        />
      )}
      <CfgSwitch of={bridge} name="homekit_debug_log" label={S.dhkDebug} />
      {code && (
        <figure className={styles.pairing}>
          <figcaption>{words.code}</figcaption>
          <code dir="ltr">{code}</code>
          <KsCopyButton text={code} />
        </figure>
      )}
      <KsButton
        look="outlined"
        danger
        icon={UnpairIcon}
        busy={unpair.isBusy()}
        onClick={() => void unpair.run()}
      >
        {words.unpair}
      </KsButton>
    </ConfigCard>
  );
}
