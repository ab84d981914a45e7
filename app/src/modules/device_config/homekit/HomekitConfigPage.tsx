import PhoneIcon from "~icons/material-symbols/mobile-outline";
import { S } from "@/generated/S";
import { settingsOf } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { ExposedCard } from "./ExposedCard";
import { FabricCard } from "./FabricCard";
import { fabricWords } from "./fabricWording";
import { hasNoBridge, HomekitApi } from "./HomekitApi";

export function HomekitConfigPage() {
  const form = useConfigForm({ of: "homekit", read: HomekitApi.read, write: HomekitApi.write });
  return (
    <ConfigScaffold
      form={form}
      title={S.dhkSetup(fabricWords(form.load.data).name)}
      none={{ icon: PhoneIcon, text: S.dhkNotAvailable, when: hasNoBridge }}
    >
      {(bridge) => (
        <>
          <FabricCard bridge={settingsOf(bridge, form.change)} />
          <ExposedCard />
        </>
      )}
    </ConfigScaffold>
  );
}
