// Everything in `src/assets/` that is made and not written: run it after a change of an icon or an
// illustration. The npm scripts do it before each build.
import '../drawings/animations';
import '../drawings/icons';
import './licenses';
import '../device-wizards/write-wizards';
import '../drawings/pictures';
