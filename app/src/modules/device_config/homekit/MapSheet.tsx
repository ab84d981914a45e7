/*
 * Shows one table of channels in a form sheet, where each channel can be renamed and switched on
 * or off. The form reads its rows through `HomekitApi`, `slotsOf` wraps each row as a slot, and an
 * edit in a line goes through its slot into `form.change`. Saving then sends the rows of the table
 * together.
 */
import type { JsonObject } from "@kestrin/client";
import NoneIcon from "~icons/material-symbols/grid-view-outline-rounded";
import { KsEmptyState, KsSwitch, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { mergeBy } from "@/utils/mergeEdits";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { CfgText } from "../fields/fields";
import { slotsOf, type Slot } from "../fields/Settings";
import { SlotLine, SlotLines } from "../fields/SlotLines";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { whyNotRead, whyNotSaved } from "../frame/configWording";
import { cfgOn } from "../frame/values";
import { HomekitApi } from "./HomekitApi";

interface Props {
  layer: LayerHandle;
  rpc: ConfigRpc;
  table: string;
  label: string;
}

/** Which channels of one table the smart-home app shows, and what it calls them. */
export function MapSheet({ layer, rpc, table, label }: Props) {
  // The table is part of `about`, so two tables of one device don't count as the same form.
  const form = useForm<JsonObject[]>({
    about: ["deviceConfig", rpc.deviceId, "homekit", table],
    ...saveOver({
      read: () => HomekitApi.readMap(rpc, table),
      write: (rows) => HomekitApi.writeMap(rpc, table, rows),
    }),
    merge: mergeBy({ slots: true }),
    done: S.dcSaved,
    failed: whyNotSaved,
  });
  // `canSave` is false while there is no draft yet and also for a draft without rows, so a table
  // without channels can't be saved.
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.dhkExpose(label)}
      closes
      saveLabel={S.dhkSaveMap}
      canSave={Boolean(form.draft?.length)}
    >
      <Loaded
        small
        load={form.load}
        why={whyNotRead}
        empty={<KsEmptyState icon={NoneIcon} title={S.dhkNoChannels} />}
      >
        {(rows) => (
          <SlotLines>
            {slotsOf(rows, form.change).map((channel) => (
              <ChannelLine key={channel.at} channel={channel} called={`${label} ${channel.number}`} />
            ))}
          </SlotLines>
        )}
      </Loaded>
    </FormSheet>
  );
}

/**
 * The visible label is empty, so `called` has to name the field for screen readers. It is the
 * placeholder too: with the label "Relay", channel 3 without a name shows "Relay 3", but that text
 * is not stored as its name. The switch reads `enable` through `cfgOn` and writes it as 1 or 0,
 * not as a boolean.
 */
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
