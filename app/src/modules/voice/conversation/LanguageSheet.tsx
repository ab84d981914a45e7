/*
 * Shows a sheet with the engines and languages for voice control and hands the choice back to the
 * code that opened it. A tap on either closes the layer with a copy of the given settings in which
 * just that field is replaced, so one opening changes one setting at most. Nothing is stored or
 * applied here: that is up to the caller.
 */
import { KsChoiceChips, KsNote, KsSheet, modalOf, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { ChoiceRow } from "@/widgets/pick/ChoiceRow";
import styles from "./LanguageSheet.module.css";
import { langLabel, voiceLangs, type VoiceEngine, type VoiceSettings } from "./voiceSettings";

export const pickVoice = (voice: VoiceSettings) =>
  openLayer<VoiceSettings>((layer) => <LanguageSheet layer={layer} voice={voice} />);

const LanguageSheet = ({ layer, voice }: { layer: LayerHandle<VoiceSettings>; voice: VoiceSettings }) => (
  <KsSheet {...modalOf(layer)} title={S.aivLanguage}>
    <div className={styles.engine}>
      <KsChoiceChips<VoiceEngine>
        label={S.ksVoiceControl}
        wrap
        options={[
          { value: "google", label: "Google" },
          { value: "local", label: S.aivOnDevice },
        ]}
        value={voice.engine}
        onChange={(engine) => layer.close({ ...voice, engine })}
      />
      {voice.engine === "local" && <KsNote text={S.aivOfflineModels} />}
    </div>
    <div className={styles.languages}>
      {voiceLangs.map((lang) => (
        <ChoiceRow
          key={lang}
          name={langLabel(lang)}
          chosen={lang === voice.lang}
          onTap={() => layer.close({ ...voice, lang })}
        />
      ))}
    </div>
  </KsSheet>
);
