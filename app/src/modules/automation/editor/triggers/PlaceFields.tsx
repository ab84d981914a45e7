import HereIcon from "~icons/material-symbols/my-location-rounded";
import { KsButton, KsFieldRow, KsStack, KsTextField, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { degrees, usePlaceHere } from "@/widgets/map/usePlaceHere";
import type { EditorTrigger } from "../trigger";

type Place = Pick<EditorTrigger, "lat" | "lng">;

export const PlaceFields = ({ trigger, set }: { trigger: Place; set: (part: Partial<Place>) => void }) => {
  const locate = usePlaceHere(set, showSnack);
  return (
    <KsStack gap={10}>
      <KsFieldRow least={6}>
        <KsTextField {...degrees} label={S.aeLatitude} value={trigger.lat} onChange={(lat) => set({ lat })} />
        <KsTextField
          {...degrees}
          label={S.aeLongitude}
          value={trigger.lng}
          onChange={(lng) => set({ lng })}
        />
      </KsFieldRow>
      <KsButton look="tinted" icon={HereIcon} busy={locate.isBusy()} onClick={() => void locate.run()}>
        {S.aeUseMyLocation}
      </KsButton>
    </KsStack>
  );
};
