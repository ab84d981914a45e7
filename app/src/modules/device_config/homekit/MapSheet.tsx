import { useId, useState } from "react";
import type { JsonObject } from "@kestrin/client";
import NoneIcon from "~icons/material-symbols/grid-view-outline-rounded";
import { KsEmptyState, KsSwitch, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { Loaded } from "@/widgets/page/Loaded";
import { CfgText } from "../fields/fields";
import { slotsOf, type Slot } from "../fields/Settings";
import { SlotLine, SlotLines } from "../fields/SlotLines";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { whyNotRead, whyNotSaved } from "../frame/configWording";
import { cfgOn } from "../frame/values";
import { HomekitApi } from "./HomekitApi";

interface Props {
  layer: LayerHandle<void>;
  rpc: ConfigRpc;
  table: string;
  label: string;
}

/** Which channels of one table the smart-home app shows, and what it calls them. */
export function MapSheet({ layer, rpc, table, label }: Props) {
  const map = useLoad({
    key: ["deviceConfig", useId()],
    load: () => HomekitApi.readMap(rpc, table),
    once: true,
  });
  const [edited, setEdited] = useState<JsonObject[]>();
  const rows = edited ?? map.data ?? [];
  return (
    <FormSheet
      layer={layer}
      title={S.dhkExpose(label)}
      closes
      saveLabel={S.dhkSaveMap}
      canSave={rows.length > 0}
      onSave={() =>
        saveOver({
          before: map.data ?? [],
          edited: rows,
          slots: true,
          read: () => HomekitApi.readMap(rpc, table),
          write: (merged) => HomekitApi.writeMap(rpc, table, merged),
        })
      }
      failure={whyNotSaved}
      done={S.dcSaved}
    >
      <Loaded
        small
        load={map}
        why={whyNotRead}
        empty={<KsEmptyState icon={NoneIcon} title={S.dhkNoChannels} />}
      >
        {(asRead) => (
          <SlotLines>
            {slotsOf(rows, (change) => setEdited((now) => change(now ?? asRead))).map((channel) => (
              <ChannelLine key={channel.at} channel={channel} called={`${label} ${channel.number}`} />
            ))}
          </SlotLines>
        )}
      </Loaded>
    </FormSheet>
  );
}

const ChannelLine = ({ channel, called }: { channel: Slot; called: string }) => (
  <SlotLine number={String(channel.number)}>
    <CfgText of={channel} name="name" label="" aria-label={called} placeholder={called} maxLength={31} />
    <KsSwitch
      value={cfgOn(channel.values["enable"])}
      semanticLabel={S.cfgUseSlot(called)}
      onChanged={(on) => channel.set({ enable: Number(on) })}
    />
  </SlotLine>
);
