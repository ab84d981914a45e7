/*
 * Edits the LoRa nodes of a device, one card per node, and lets the user add more. New nodes and
 * edits only change the form's draft. On saving, `loraSettings` leaves out nodes whose address is
 * 0 or empty, and the cards point this out by their colour and by requiring an address.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import NodeIcon from "~icons/material-symbols/podcasts-rounded";
import { Ks, KsButton, KsButtons, KsFieldRow } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgNumber, CfgText } from "../fields/fields";
import { slotsOf, type Slot } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgInt, cfgStr } from "../frame/values";
import { loraSettings, withNode } from "./loraSettings";

export function LoraConfigPage() {
  const form = useConfigForm({ of: "lora", ...loraSettings });
  // `withNode` is passed as a function, so it is applied to the current draft and picks a number
  // that is unused there.
  return (
    <ConfigScaffold form={form} title={S.dinLoraTitle} hint={S.dinLoraHint}>
      {(nodes) => (
        <>
          {slotsOf(nodes, form.change).map((node) => (
            <NodeCard key={node.at} node={node} />
          ))}
          <KsButtons>
            <KsButton look="outlined" icon={AddIcon} onClick={() => form.change(withNode)}>
              {S.dinAddNode}
            </KsButton>
          </KsButtons>
        </>
      )}
    </ConfigScaffold>
  );
}

/**
 * A new node is grey and its address is optional, so an untouched card doesn't block the save and
 * is simply dropped. Once a name such as "Hall" is typed, the address becomes required, and the
 * card turns violet when it is something other than 0.
 */
const NodeCard = ({ node }: { node: Slot }) => (
  <ConfigCard
    of={node}
    title={`LoRa ${node.number}`}
    named={16}
    nameHint={S.dinNodeName}
    icon={NodeIcon}
    // Grey as long as it has no address, since it isn't saved then.
    color={cfgInt(node.values["addr"]) === 0 ? "var(--ks-text-lo)" : Ks.palette.violet}
  >
    <KsFieldRow>
      <CfgText of={node} name="room" label={S.dinRoom} maxLength={16} />
      <CfgNumber
        of={node}
        name="addr"
        min={0}
        // Without one it isn't saved, and what was typed would be gone.
        needed={Boolean(cfgStr(node.values["name"]) || cfgStr(node.values["room"]))}
        label={S.dinAddr}
      />
    </KsFieldRow>
  </ConfigCard>
);
