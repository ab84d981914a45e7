import ArrowIcon from "~icons/material-symbols/arrow-forward-rounded";
import { ksConfirmLoss, KsSelect, KsSheet, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { ZbCommand } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import type { ZbDevice } from "../ZbStatus";
import { displayName } from "../zigbeeWording";
import { Buttons, CodeField, Line, Section, SendButton, useParts, type Part } from "./parts";

interface Network {
  gateway: ZbGateway;
  devices: readonly ZbDevice[];
}

const confirmReset = () => ksConfirmLoss(S.zbResetTitle, S.zbResetMsg, S.reset);

const blankFor = ([first, second = first]: readonly ZbDevice[]) => ({
  groups: { group: 1, scene: 1, member: first?.id },
  binding: { source: first?.id, target: second?.id, cluster: 0x0006 },
});
type Blank = ReturnType<typeof blankFor>;

export const GatewayToolsSheet = ({ layer, gateway, devices }: Network & { layer: LayerHandle }) => {
  const { modal, part } = useParts(layer, gateway.key, blankFor(devices));
  return (
    <KsSheet {...modal} title={S.zbTools}>
      <GroupsAndScenes {...{ gateway, devices }} {...part("groups")} />
      <Binding {...{ gateway, devices }} {...part("binding")} />
      <Section title={S.zbNetworkLbl}>
        <Line>
          <SendButton
            gateway={gateway}
            label={S.zbRestartNcp}
            command={ZbCommand.network("restart")}
            done={S.zbRestarting}
          />
          <SendButton
            danger
            gateway={gateway}
            label={S.zbFactoryReset}
            command={ZbCommand.network("factory_reset")}
            confirm={confirmReset}
            done={S.zbNetworkReset}
          />
        </Line>
      </Section>
    </KsSheet>
  );
};

interface Choice {
  label: string;
  devices: readonly ZbDevice[];
  value: number | undefined;
  onChange: (id: number) => void;
}

const DeviceSelect = ({ devices, ...choice }: Choice) => (
  <KsSelect
    {...choice}
    options={devices.map((device) => ({ value: device.id, label: displayName(device) }))}
    disabled={devices.length === 0}
  />
);

const GroupsAndScenes = ({ gateway, devices, typed, change, onSent }: Network & Part<Blank["groups"]>) => {
  const { group, scene, member } = typed;
  const to = { gateway, onSent };
  return (
    <>
      <Section title={S.zbGroupsLbl}>
        <Line>
          <CodeField label={S.zbGroupNo} value={group} onChange={(group) => change({ group })} />
          <Buttons>
            <SendButton
              look="filled"
              {...to}
              label={S.lnOn}
              command={ZbCommand.groupOnOff(group, "on")}
              done={S.zbGroupOn}
            />
            <SendButton {...to} label={S.lnOff} command={ZbCommand.groupOnOff(group, "off")} />
            <SendButton {...to} label={S.zbToggle} command={ZbCommand.groupOnOff(group, "toggle")} />
          </Buttons>
        </Line>
        <Line>
          <DeviceSelect
            label={S.zbDevice}
            devices={devices}
            value={member}
            onChange={(member) => change({ member })}
          />
          <Buttons>
            <SendButton
              {...to}
              label={S.scAdd}
              command={ZbCommand.groupAdd(member ?? NaN, group)}
              done={S.zbAddedToGroup}
            />
            <SendButton
              {...to}
              label={S.wtRemove}
              command={ZbCommand.groupRemove(member ?? NaN, group)}
              done={S.wtRemoved}
            />
          </Buttons>
        </Line>
      </Section>
      <Section title={S.zbScenesLbl}>
        <Line>
          <CodeField label={S.zbSceneNo} value={scene} onChange={(scene) => change({ scene })} />
          <Buttons>
            <SendButton
              {...to}
              label={S.zbStore}
              command={ZbCommand.sceneStore(member ?? NaN, group, scene)}
              done={S.zbSceneStored}
            />
            <SendButton
              look="filled"
              {...to}
              label={S.zbRecall}
              command={ZbCommand.sceneRecall(group, scene)}
              done={S.zbSceneRecalled}
            />
          </Buttons>
        </Line>
      </Section>
    </>
  );
};

const Binding = ({ gateway, devices, typed, change, onSent }: Network & Part<Blank["binding"]>) => {
  const { source, target, cluster } = typed;
  const to = { gateway, onSent };
  return (
    <Section title={S.zbBindLbl}>
      <Line>
        <DeviceSelect
          label={S.zbFrom}
          devices={devices}
          value={source}
          onChange={(source) => change({ source })}
        />
        <ArrowIcon />
        <DeviceSelect
          label={S.zbTo}
          devices={devices}
          value={target}
          onChange={(target) => change({ target })}
        />
      </Line>
      <Line>
        <CodeField hex label={S.zbClusterHex} value={cluster} onChange={(cluster) => change({ cluster })} />
        <Buttons>
          <SendButton
            look="filled"
            {...to}
            label={S.zbBind}
            command={ZbCommand.bind(source ?? NaN, target ?? NaN, cluster)}
            done={S.zbBound}
          />
        </Buttons>
      </Line>
    </Section>
  );
};
