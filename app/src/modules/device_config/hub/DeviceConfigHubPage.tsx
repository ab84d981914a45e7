/*
 * Lists the configuration entries offered for one device as groups of rows and opens the address
 * of the row that is tapped. `offeredGroups` makes the selection from the device's capabilities
 * and the viewer, so this page only draws what it returns.
 */
import { KsGroup, KsRow } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { KsPage } from "@/widgets/page/KsPage";
import type { ConfigEntry } from "../entries/ConfigEntry";
import { offeredGroups } from "../entries/configEntries";
import { useDeviceId, useDeviceName } from "../frame/useConfigDevice";
import styles from "./DeviceConfigHubPage.module.css";

/**
 * An entry with `elsewhere` has its own route, which needs just the device's id. The others share
 * one route and differ in `:page`, the name by which `ConfigPage` finds them again: "lora" on
 * device 7 gives `/devices/device/7/config/lora`.
 */
const addressOf = (id: string, { name, elsewhere }: ConfigEntry) =>
  elsewhere ? pathTo(elsewhere, { id }) : pathTo("/devices/device/:id/config/:page", { id, page: name });

export function DeviceConfigHubPage() {
  const id = useDeviceId();
  // Where they can't be read, everything is offered: each page asks the device itself.
  const capabilities = useCapabilities(id).data ?? undefined;
  // Capabilities that are null or not there yet both arrive as `undefined`, so the list can get
  // shorter once the answer comes.
  const groups = offeredGroups(capabilities, useViewer());
  return (
    <KsPage wide title={S.dhbTitle} subtitle={useDeviceName()}>
      <div className={styles.groups}>
        {groups.map(({ title, entries }) => (
          <KsGroup key={title} title={title}>
            {entries.map((entry) => (
              <KsRow
                key={entry.name}
                icon={entry.icon}
                tint={entry.tint}
                title={entry.title}
                subtitle={entry.subtitle}
                onTap={() => navigateTo(addressOf(id, entry))}
              />
            ))}
          </KsGroup>
        ))}
      </div>
    </KsPage>
  );
}
