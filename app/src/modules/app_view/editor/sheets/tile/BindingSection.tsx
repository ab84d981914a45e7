/*
 * Lets people choose where a tile gets its value and, for kinds that send commands, what it sends.
 * The fields build on each other: a device opens the choice of a reading, and both together open
 * scale and offset. Decisions rest on the binding as AppBinding parses it, while the typed fields
 * show the raw stored values. Picking a device or a reading waits for a picker and then changes
 * the tile, and typed fields write one key at a time.
 */
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import ReadingIcon from "~icons/material-symbols/sensors-rounded";
import { KsFieldRow, KsPickField } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import { AppBinding, isDeviceRef, variablePrefix } from "../../../design/AppBinding";
import { readAppDesign } from "../../../design/AppDesign";
import { appNeedOf } from "../../../kinds/AppKind";
import { groupOf } from "../../../kinds/kindGroups";
import { noValue } from "../../../values/formats";
import { objectIn } from "../../model/draft";
import { NumberSetting, TextSetting } from "../parts/fields";
import { Hint, Section } from "../parts/SettingsSheet";
import { numberOrText } from "../parts/typedValues";
import { pickDashboardDevice } from "../pickers/DevicePicker";
import { pickKey } from "../pickers/KeyPicker";
import { putChannel, setInTile, type OpenTile } from "./tileChanges";
import { isCommandKind } from "./tileOptions";

/**
 * A reference made of variablePrefix and "pump" is shown as the variable "pump". Otherwise the
 * stored name is shown, or the id if there is no name. Without a device the result is undefined
 * and the field shows its placeholder.
 */
const deviceText = ({ deviceId, deviceName }: AppBinding) =>
  deviceId?.startsWith(variablePrefix)
    ? S.edVariable(deviceId.slice(variablePrefix.length))
    : (deviceName ?? deviceId);

/** The device and reading that the tile shows, and the command that it sends. */
export const BindingSection = memo(
  ({ kind, stored, ...open }: OpenTile & { kind: string; stored: unknown }) => {
    const { editor, id } = open;
    const bind = AppBinding.fromJson(stored);
    const { deviceId, channel } = bind;
    const disabled = !editor.may("edit");
    // A function, so that the design is read from the editor when a picker opens and not on each
    // render.
    const design = () => readAppDesign({ kestrin: editor.now.design });

    const chooseDevice = async () => {
      const device = await pickDashboardDevice({ ...design(), need: appNeedOf(kind), chosen: deviceId });
      // Without a picked device nothing changes. Id and name are written in one change, so that
      // the name shown belongs to the id. The reading stays as it was.
      if (device)
        editor.changeTile(id, (tile) => {
          Object.assign(objectIn(tile, "bind"), { deviceId: device.id, deviceName: device.name });
        });
    };

    const chooseReading = async () => {
      // A variable has no readings of its own, so the device it stands for is looked up by name.
      // If no variable matches, the picker opens without a device id.
      const source = isDeviceRef(deviceId)
        ? bind
        : design()?.variables.find(({ name }) => variablePrefix + name === deviceId);
      const key = await pickKey({ deviceId: source?.deviceId, chosen: channel });
      // This goes through putChannel and not setInTile, because a control's command and output
      // number may have to change along with its reading.
      if (key) editor.changeTile(id, (tile) => putChannel(tile, key));
    };

    // An emptied field stores undefined, which removes the key. Only "" counts as empty, so an
    // offset of 0 is kept.
    const set = (key: string) => (value: unknown) =>
      setInTile(open, "bind", key, value === "" ? undefined : value);
    const field = (key: string, label: string) => ({ label, disabled, value: read.object(stored)[key] });
    const number = (key: string, label: string) => (
      <NumberSetting {...field(key, label)} onChange={set(key)} />
    );
    // The typed text is converted before set checks for "". A command of only spaces is trimmed to
    // "" and so removes the key.
    const text = (key: string, label: string, valueOf: (text: string) => unknown) => (
      <TextSetting {...field(key, label)} exact onChange={(typed) => set(key)(valueOf(typed))} />
    );
    const picked = { placeholder: noValue, disabled };

    // The command fields don't depend on a device. The hint appears once there is a reading but no
    // command to send for it.
    return (
      <Section title={S.edData}>
        <KsPickField
          {...picked}
          label={S.edDevice}
          icon={DeviceIcon}
          value={deviceText(bind)}
          onOpen={() => void chooseDevice()}
        />
        {deviceId && (
          <KsPickField
            {...picked}
            label={S.edReading}
            icon={ReadingIcon}
            value={channel}
            onOpen={() => void chooseReading()}
          />
        )}
        {isCommandKind(kind) && (
          <>
            <KsFieldRow>
              {text("rpc", S.edCommand, (typed) => typed.trim())}
              {number("index", S.edOutputNo)}
            </KsFieldRow>
            {/* What a button sends is among its options. */}
            {groupOf(kind) !== "button" && (
              <KsFieldRow>
                {text("onValue", S.edOnValue, numberOrText)}
                {text("offValue", S.edOffValue, numberOrText)}
              </KsFieldRow>
            )}
            {channel && !bind.rpc && <Hint>{S.edNoCommand}</Hint>}
          </>
        )}
        {deviceId && channel && (
          <KsFieldRow>
            {number("scale", S.edScale)}
            {number("offset", S.edOffset)}
          </KsFieldRow>
        )}
      </Section>
    );
  },
);
