export {
  type ChangelogDetail,
  type ChangelogEntry,
  ChangelogType,
  readReleases,
} from './changelog/changelog-entry';
export { ChangelogListComponent } from './changelog/changelog-list.component';
export { ChangelogService } from './changelog/changelog.service';
export { UserDataPolicyContentComponent } from './user-data-policy/user-data-policy-content.component';
export { WalkthroughIntroductionModalService } from './walkthrough/walkthrough-introduction-modal.service';
