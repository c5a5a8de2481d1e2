// Makes all files in `src/assets/` that are generated. Run it after a change of an icon or an
// illustration. The npm scripts run it before each build.
import '../drawings/animations';
import '../drawings/icons';
import './licenses';
import '../device-wizards/write-wizards';
import '../drawings/pictures';
