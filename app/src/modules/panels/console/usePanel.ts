import { useParams, useSearchParams } from "react-router";
import { devicesKey } from "@/core/data/devicesKey";
import { soon } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { panelKeys } from "../rpc/panelKeys";
import { loadPanelStatus } from "./PanelStatus";

/** The panel that the address names. A `name` in the query shows until its record is loaded. */
export const usePanel = () => {
  const { id = "" } = useParams();
  const named = useSearchParams()[0].get("name");
  const record = useLoad({
    key: [...devicesKey, "panel", id],
    load: async ({ client }) => (await client.getDeviceService().getDeviceInfo(id)) ?? null,
    freshFor: 60_000,
  });
  const status = useLoad({
    key: panelKeys.of(id, "status"),
    load: ({ client }) => loadPanelStatus(client, id),
    every: (panel) => (panel?.online ? undefined : soon),
  });
  const code = record.data?.name;
  const name = read.trimmed(record.data?.label) ?? code ?? named ?? S.pcPanels;
  return {
    id,
    name,
    /** The name on the platform, if it differs from the shown one. */
    platformName: code === name ? undefined : code,
    status,
    online: status.data?.online === true,
    mayControl: whoMayControl(useViewer()),
  };
};

export type Panel = ReturnType<typeof usePanel>;
