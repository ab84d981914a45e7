import { useParams } from "react-router";
import GoneIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { SceneApi } from "../SceneApi";
import { SceneForm } from "./SceneForm";
import { useSceneDraft } from "./useSceneForm";

/** Makes a scene, or changes the one that the address names. */
export const SceneEditorPage = () => {
  const { id } = useParams();
  return (
    <KsPage wide title={id === undefined ? S.scNew : S.scEdit}>
      {id === undefined ? <SceneForm /> : <StoredScene key={id} id={id} />}
    </KsPage>
  );
};

const StoredScene = ({ id }: { id: string }) => {
  const { backend } = useServices();
  const stored = useLoad({
    key: ["sceneToEdit", id],
    load: async () => (await SceneApi.list(backend)).find((scene) => scene.id === id) ?? null,
    once: true,
  });
  // Somebody may have deleted it since the phone ended the app over its form: that can be saved as new.
  const [kept] = useSceneDraft(id);
  return (
    <Loaded load={stored} skeleton="form" failedTitle={S.scCantReach}>
      {(found) => {
        const scene = found ?? kept?.opened;
        return scene ? <SceneForm scene={scene} /> : <KsEmptyState icon={GoneIcon} title={S.scGone} />;
      }}
    </Loaded>
  );
};
