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
import { AutomationApi } from "@/modules/automation/AutomationApi";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { phoneTimeZone } from "@/platform/timeZone";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { typedPlace } from "@/utils/typedNumber";
import { FormSheet } from "@/widgets/form/FormSheet";
import { degrees, usePlaceHere } from "@/widgets/form/usePlaceHere";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { MarketplaceApi, type Template } from "./MarketplaceApi";
import { installWhy, templateWords } from "./marketplaceWording";

interface Props {
  template: Template;
  devices: readonly [DeviceLite, ...DeviceLite[]];
}

export const showInstallSheet = (props: Props) =>
  openLayer<string>((layer) => <TemplateInstallSheet layer={layer} {...props} />);

const TemplateInstallSheet = ({ layer, template, devices }: Props & { layer: LayerHandle<string> }) => {
  const { backend } = useServices();
  const { name, description } = templateWords(template);
  const [device, setDevice] = useState(devices[0]);
  const [typed, setTyped] = useState({ lat: "", lng: "" });
  const [notFound, setNotFound] = useState<string>();
  const place = typedPlace(typed);

  const type = (part: Partial<typeof typed>) => {
    setTyped((before) => ({ ...before, ...part }));
    setNotFound(undefined);
  };
  const locate = usePlaceHere(type, setNotFound);

  const install = () => {
    const tz = phoneTimeZone();
    const words = { name, description: S.mktInstalledDesc(description) };
    return MarketplaceApi.install(backend, template, {
      deviceId: device.id,
      ...words,
      ...(tz && { tz }),
      ...place,
    });
  };
  return (
    <FormSheet
      layer={layer}
      title={S.mktInstallTitle(name)}
      subtitle={description}
      saveLabel={S.mktInstall}
      onSave={install}
      done={(kind) => (kind === "scene" ? S.mktSceneDone : S.mktAutoDone)}
      failure={installWhy}
      reloads={[AutomationApi.key, SceneApi.key]}
      adds={{ name }}
      answerFor={() => template.kind}
    >
      <KsNote boxed icon={InfoIcon} text={template.kind === "scene" ? S.mktSceneHint : S.mktOffHint} />
      <DeviceField label={S.mktDevice} devices={devices} value={device.id} onChange={setDevice} />
      {template.needsLocation && (
        <>
          <KsNote icon={SunIcon} text={S.mktSun} />
          <KsFieldRow least={6}>
            <KsTextField
              {...degrees}
              label={S.mktLatitude}
              problem={typedPlace({ ...typed, lng: "0" }) ? undefined : S.mktBadPlace}
              value={typed.lat}
              onChange={(lat) => type({ lat })}
            />
            <KsTextField
              {...degrees}
              label={S.mktLongitude}
              problem={typedPlace({ ...typed, lat: "0" }) ? undefined : S.mktBadPlace}
              value={typed.lng}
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
