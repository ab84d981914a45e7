/*
 * Lists the variables of a design, each a name that points to a device, and lets people add or
 * remove them. Adding asks for a name first and a device second, and changes the design only after
 * both steps. Each change replaces the whole `variables` array rather than altering the stored
 * one.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import RemoveIcon from "~icons/material-symbols/delete-outline-rounded";
import VariableIcon from "~icons/material-symbols/swap-horiz-rounded";
import { Ks, KsButton, KsGroup, KsIconButton, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import { promptText } from "@/widgets/form/promptText";
import { AppAssigned, AppScope } from "../../../design/AppScope";
import { noValue } from "../../../values/formats";
import type { AppEditor } from "../../state/AppEditor";
import { Hint, Section } from "../parts/SettingsSheet";
import { pickDashboardDevice } from "../pickers/DevicePicker";
import { setInDesign } from "./setInDesign";

export const VariablesSection = memo(({ editor, stored }: { editor: AppEditor; stored: unknown }) => {
  const variables = read.objects(stored);

  // The suggested name starts from the count and moves up past those taken: with var1 and var3
  // stored, it tries var3 first and then offers var4.
  const add = async () => {
    let number = variables.length + 1;
    // Tiles find a variable by its name: of two with the same one, the second would never be used.
    while (variables.some(({ name }) => name === `var${number}`)) number++;
    const name = await promptText({
      title: S.edAddVariable,
      label: S.edName,
      initial: `var${number}`,
      confirmLabel: S.done,
      field: { autoCapitalize: "none" },
    });
    // A dismissed prompt or an empty name ends here, before any device is asked for.
    if (!name) return;
    // Read from the editor now rather than from the props, so the picker gets the scope and the
    // limits as they are after the prompt.
    const { devicesFrom, assigned } = editor.now.design;
    const device = await pickDashboardDevice({
      devicesFrom: AppScope.fromJson(devicesFrom),
      assigned: AppAssigned.fromJson(assigned),
    });
    // Without a picked device the variable is added all the same, with only its name. Its row then
    // shows `noValue` until it is removed.
    setInDesign(editor, "variables", [
      ...variables,
      { name, deviceId: device?.id, deviceName: device?.name },
    ]);
  };

  // Removal goes by position, since a name may not be unique. `toSpliced` returns a new array and
  // leaves the one in the design alone.
  return (
    <Section title={S.edVariables}>
      <KsGroup>
        {variables.map(({ name, deviceId, deviceName }, place) => (
          <KsRow
            // oxlint-disable-next-line react/no-array-index-key -- Two variables may have the same name.
            key={place}
            icon={VariableIcon}
            tint={Ks.palette.violet}
            title={read.asText(name) ?? ""}
            subtitle={read.asText(deviceName ?? deviceId) ?? noValue}
            trailing={
              <KsIconButton
                icon={RemoveIcon}
                label={S.edRemove}
                onClick={() => setInDesign(editor, "variables", variables.toSpliced(place, 1))}
              />
            }
          />
        ))}
      </KsGroup>
      <KsButton look="outlined" icon={AddIcon} onClick={() => void add()}>
        {S.edAddVariable}
      </KsButton>
      <Hint>{S.edVariablesHint}</Hint>
    </Section>
  );
});
