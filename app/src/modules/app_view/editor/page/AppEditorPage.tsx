import { useMemo } from "react";
import { useParams } from "react-router";
import { KsAppBar, KsButton } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KestrinPermissions } from "@/utils/permissions";
import { addTile } from "../commands/tileCommands";
import { idOf } from "../model/draft";
import { showDashboardSheet, showLibrarySheet, showTileSheet, showZoneSheet } from "../sheets/showSheets";
import { AppEditor, useEditor } from "../state/AppEditor";

export const AppEditorPage = () => {
  const { id: dashboardId = "" } = useParams();
  const { client } = useServices();
  const user = useLogin((state) => state.user);
  const { data } = useLoad({
    key: ["appEditor", dashboardId],
    forget: true,
    load: () => client.getDashboardService().getDashboard(dashboardId),
  });
  const editor = useMemo(
    () =>
      data &&
      new AppEditor({
        dashboardId,
        title: data.title,
        configuration: data.configuration ?? {},
        may: (right) => KestrinPermissions.dash(user, right),
      }),
    [data, dashboardId, user],
  );
  return (
    <>
      <KsAppBar title={S.edTitle} />
      <main>{editor && <Tools editor={editor} />}</main>
    </>
  );
};

const Tools = ({ editor }: { editor: AppEditor }) => {
  const add = async () => {
    const kind = await showLibrarySheet();
    if (kind) showTileSheet(editor, addTile(editor, kind));
  };
  return (
    <>
      <KsButton onClick={() => void add()}>{S.edAdd}</KsButton>
      <KsButton onClick={() => showZoneSheet(editor)}>{S.edZone}</KsButton>
      <KsButton onClick={() => showDashboardSheet(editor)}>{S.edDashSettings}</KsButton>
      {useEditor(editor)
        .tiles.map(idOf)
        .map((id) => (
          <KsButton key={id} look="text" onClick={() => showTileSheet(editor, id)}>
            {id}
          </KsButton>
        ))}
    </>
  );
};
