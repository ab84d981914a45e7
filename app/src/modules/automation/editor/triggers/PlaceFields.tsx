import HereIcon from "~icons/material-symbols/my-location-rounded";
import { KsButton, KsFieldRow, KsTextField, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { degrees, usePlaceHere } from "@/widgets/form/usePlaceHere";
import { typedPlace } from "@/utils/typedNumber";
import type { EditorTrigger } from "../trigger";
import styles from "./triggers.module.css";

type Place = Pick<EditorTrigger, "lat" | "lng">;

export const PlaceFields = ({ trigger, set }: { trigger: Place; set: (part: Partial<Place>) => void }) => {
  const locate = usePlaceHere(set, showSnack);
  const { lat, lng } = trigger;
  return (
    <div className={styles.place}>
      <KsFieldRow least={6}>
        <KsTextField
          {...degrees}
          label={S.aeLatitude}
          problem={typedPlace({ lat, lng: "0" }) ? undefined : S.aeNeedLocation}
          value={lat}
          onChange={(typed) => set({ lat: typed })}
        />
        <KsTextField
          {...degrees}
          label={S.aeLongitude}
          problem={typedPlace({ lat: "0", lng }) ? undefined : S.aeNeedLocation}
          value={lng}
          onChange={(typed) => set({ lng: typed })}
        />
      </KsFieldRow>
      <KsButton look="tinted" icon={HereIcon} busy={locate.isBusy()} onClick={() => void locate.run()}>
        {S.aeUseMyLocation}
      </KsButton>
    </div>
  );
};
