/*
 * Loads the feature catalogue under one fixed key, enabled unless the caller passes false.
 */
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";

export const useCatalog = (enabled = true) =>
  useLoad({ key: companyKeys.catalog, load: ({ backend }) => CompanyApi.catalog(backend), enabled });
