/*
 * Opens a form that installs one template onto one device. The form starts with the first device,
 * turns the draft into a request body and sends it through `MarketplaceApi.install`. `saveNew`
 * also gets the means to list and remove existing scenes or automations, depending on the
 * template's kind. Coordinates are asked for only if the template needs a location.
 */
import { useState } from "react";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import HereIcon from "~icons/material-symbols/my-location-rounded";
import SunIcon from "~icons/material-symbols/wb-twilight-rounded";
import {
  Ks,
  KsButton,
  KsFieldRow,
  KsFormProblem,
  KsNote,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { deviceIdsIn } from "@/utils/deviceIdsIn";
import { AutomationApi } from "@/modules/automation/AutomationApi";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { phoneTimeZone } from "@/platform/timeZone";
import { typedPlace } from "@/utils/typedNumber";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { degrees, usePlaceHere } from "@/widgets/map/usePlaceHere";
import { DeviceField } from "@/widgets/pick/DeviceField";
import type { SomeDevices } from "@/widgets/pick/useWithDevices";
import { MarketplaceApi, type Template } from "./MarketplaceApi";
import { installWhy, templateWords } from "./marketplaceWording";

interface Props {
  template: Template;
  devices: SomeDevices;
}

/**
 * The devices come first because the page passes this function straight to `useWithDevices`.
 */
export const showInstallSheet = (devices: SomeDevices, template: Template) =>
  openLayer<string>((layer) => <TemplateInstallSheet {...{ layer, template, devices }} />);

const TemplateInstallSheet = ({ layer, template, devices }: Props & { layer: LayerHandle<string> }) => {
  const { backend } = useServices();
  const { name, description } = templateWords(template);
  const [notFound, setNotFound] = useState<string>();
  // Reads the first device without a check, so the sheet must never be opened with an empty list.
  // The coordinates stay texts while people type.
  const blank = { name, deviceId: devices[0].id, lat: "", lng: "" };
  // An installed template becomes a scene or an automation, so listing and removing must go to the
  // API of that kind.
  const api = template.kind === "scene" ? SceneApi : AutomationApi;
  const form = useForm<typeof blank, string>({
    about: ["template", template.id],
    blank,
    save: saveNew(
      ({ deviceId, ...typed }) => {
        const tz = phoneTimeZone();
        // The name is taken from the translated template, not from the draft, since no field here
        // edits it.
        const words = { name, description: S.mktInstalledDesc(description) };
        // Spreading a missing zone or place adds no keys, so the body leaves them out instead of
        // sending them empty.
        const body = { deviceId, ...words, ...(tz && { tz }), ...typedPlace(typed) };
        return MarketplaceApi.install(backend, template, body);
      },
      {
        async list() {
          // One API answers with an object that holds `automations`, the other with the list
          // itself.
          const made = await api.list(backend);
          // The same template may be installed for other devices, too.
          return ("automations" in made ? made.automations : made).map((one) => ({
            id: one.id,
            name: one.name,
            deviceId: deviceIdsIn(one)[0],
          }));
        },
        remove: (id) => api.remove(backend, id),
        // Gives a kind, as `install` does, because `done` picks its sentence by it.
        answerFor: () => template.kind,
      },
    ),
    done: (kind) => (kind === "scene" ? S.mktSceneDone : S.mktAutoDone),
    failed: installWhy,
    reloads: [AutomationApi.key, SceneApi.key],
  });
  const { draft } = form;

  // Typing or locating a place removes an earlier message that none was found. The device field
  // bypasses this, as the device has no bearing on the place.
  const type = (part: Partial<typeof blank>) => {
    form.change(part);
    setNotFound(undefined);
  };
  const locate = usePlaceHere(type, setNotFound);
  // Each coordinate is checked with "0" in place of the other, so only the wrong field is marked.
  // With "north" and "10", the latitude shows a problem and the longitude doesn't.
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.mktInstallTitle(name)}
      subtitle={description}
      saveLabel={S.mktInstall}
    >
      <KsNote boxed icon={InfoIcon} text={template.kind === "scene" ? S.mktSceneHint : S.mktOffHint} />
      <DeviceField
        label={S.mktDevice}
        devices={devices}
        value={draft.deviceId}
        onChange={({ id }) => form.change({ deviceId: id })}
      />
      {template.needsLocation && (
        <>
          <KsNote icon={SunIcon} text={S.mktSun} />
          <KsFieldRow least={6}>
            <KsTextField
              {...degrees}
              label={S.mktLatitude}
              problem={typedPlace({ ...draft, lng: "0" }) ? undefined : S.mktBadPlace}
              value={draft.lat}
              onChange={(lat) => type({ lat })}
            />
            <KsTextField
              {...degrees}
              label={S.mktLongitude}
              problem={typedPlace({ ...draft, lat: "0" }) ? undefined : S.mktBadPlace}
              value={draft.lng}
              onChange={(lng) => type({ lng })}
            />
          </KsFieldRow>
          <KsButton
            look="tinted"
            color={Ks.palette.accent}
            icon={HereIcon}
            busy={locate.isBusy()}
            onClick={() => void locate.run()}
          >
            {S.mktUseHere}
          </KsButton>
          <KsFormProblem text={notFound} />
        </>
      )}
    </FormSheet>
  );
};
